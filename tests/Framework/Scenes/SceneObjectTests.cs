/*
 * Exercises the helpers for scene objects and placements: walking and searching a tree, layers,
 * components, messages sent by name, material values and height maps. Tree builds a fresh copy of
 * one small hierarchy at each call, so a test may change it freely. Listener adds up what it
 * receives, while Signer and LoudSigner show which method a message picks and in what order
 * subscribers are called.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SceneObjectTests : HeadlessTest
{
    private sealed class Listener : Component
    {
        public int Heard;

        public void Honk() => Heard++;

        private void Score(int points) => Heard += points;
    }

    // a(b(wheel), c(d(wheel), off))
    private static Placement Tree()
    {
        var a = new SceneObject("a").Placement;
        Placement b = Below(a, "b"),
            c = Below(a, "c");
        Below(b, "wheel");
        Below(Below(c, "d"), "wheel");
        Below(c, "off").SceneObject.SetActive(false);
        return a;
    }

    private static Placement Below(Placement parent, string name)
    {
        var child = new SceneObject(name).Placement;
        child.SetParent(parent);
        return child;
    }

    [Fact]
    public void ChildrenAreEnumeratedAndFoundByName()
    {
        Placement a = Tree();
        // Depth first, a parent before its own children, without the root but with the inactive
        // object.
        Assert.Equal("a b wheel c d wheel off", string.Join(" ", a.IterateAllChildrenRecursive().Select(p => p.Name)));
        Assert.Equal("a b c", string.Join(" ", a.TransformAndAllChildren().Select(p => p.Name)));
        // Of several matches the last in the order above wins: a/c/d/wheel, not a/b/wheel. The
        // wheel added directly below a on the next line comes last of all and so takes over.
        Assert.Equal("a/c/d/wheel", a.FindRecursive("wheel")!.GetHierarchyPath());
        Below(a, "wheel");
        Assert.Equal("a.wheel", a.FindRecursive("wheel")!.GetHierarchyPath("."));
        Assert.Null(a.FindRecursive("a"));
        a.SceneObject.SetActive(false);
        // c holds d and off, and just d counts. Switching a off does not change this, so the count
        // goes by the child's own flag.
        Assert.Equal(1, a.Children[1].GetActiveChildCount());
        // Three wheels and one off: the search covers the whole tree, inactive objects included.
        Assert.Equal(4, a.GetChildrenStartingWith("wheel").Count + a.GetChildrenStartingWith("of").Count);
    }

    [Fact]
    public void AnObjectIsPutExactlyOntoItsParent()
    {
        Placement parent = new SceneObject("parent").Placement,
            child = new SceneObject("child").Placement;
        parent.SetPose(new(1, 2, 3), Rotations.Euler(0, 90, 0));
        parent.LocalScale = new Vector3(2f);
        child.AffixTo(parent);
        Assert.Equal((parent.Position, new Vector3(2f)), (child.Position, child.GetWorldScale()));
        Assert.True(Rotations.Same(parent.Rotation, child.Rotation));
    }

    [Fact]
    public void LayersCanBeSetForAWholeTree()
    {
        Placement a = Tree(),
            c = a.Children[1];
        c.SceneObject.Layer = LayerTable.Sky;
        // The second argument is a layer to leave alone: c stays in Sky, but the object below it
        // still changes to UI.
        a.SceneObject.SetAllChildrenToLayer("UI", LayerTable.Sky);
        Assert.Equal(
            (LayerTable.UI, LayerTable.Sky, LayerTable.UI),
            (a.SceneObject.Layer, c.SceneObject.Layer, c.Children[1].SceneObject.Layer)
        );

        // Here an object whose layer is in the mask ends the descent. c is in Sky, so off below it
        // keeps UI although UI is not in the mask.
        a.SceneObject.SetLayerRecursively(LayerTable.Trees, LayerMaskExtensions.Create("Sky", "Trees"));
        Assert.Equal(
            (LayerTable.Trees, LayerTable.Sky, LayerTable.UI),
            (a.SceneObject.Layer, c.SceneObject.Layer, c.Children[1].SceneObject.Layer)
        );
        Assert.Equal("Default, UI", LayerMaskExtensions.Create(3, 0, 28).MaskToString());
        // An unknown name gives bit 31 alone, not an empty mask.
        Assert.Equal(int.MinValue, LayerMaskExtensions.NamesToMask("nowhere"));
        // 9 is bits 0 and 3. Taking away UI, bit 3, leaves 1; Sky is not set and changes nothing.
        Assert.Equal(1, 9.RemoveFromMask("UI", "Sky"));
    }

    [Fact]
    public void AMissingComponentIsNamedInTheError()
    {
        Placement a = Tree();
        Assert.Equal(
            "Component a does not have a Listener component attached, but you are trying to access it.",
            Assert.Throws<Exception>(() => a.First<Listener>()).Message
        );
        // The component sits on b, so both lookups below, which start at a, have to reach its
        // children.
        Listener listener = a.Children[0].SceneObject.GetOrAddComponent<Listener>();
        Assert.Same(listener, a.First<Listener>());
        Assert.Same(listener, a.GetComponentInTopLevelChildren<Listener>());
        Assert.False(((SceneObject?)null).HasComponentSafe<Listener>(out _));
        ((SceneObject?)null).SafeDestroy();
    }

    [Fact]
    public void RemoveComponentsRemovesAllOfAType()
    {
        var handle = new SceneObject("x").AddComponent<EmptyBehaviour>();
        handle.AddComponent<Listener>();
        handle.AddComponent<Listener>();
        handle.RemoveComponents<Listener>();
        Assert.Null(handle.GetComponent<Listener>());
    }

    [Fact]
    public void MessagesReachOnlyTheirSubscribers()
    {
        Listener near = new SceneObject("near").AddComponent<Listener>(),
            gone = new SceneObject("gone").AddComponent<Listener>();
        Events.Add(gone.SceneObject, "Honk");
        Events.Add(near.SceneObject, "Honk");
        Events.Add(near.SceneObject, "Score");
        // gone subscribed first and is destroyed without unsubscribing, so the next message must
        // pass over it and still reach near.
        EngineObject.DestroyNow(gone.SceneObject);
        Events.Send("Honk");
        Events.Send("Score", 5);
        Events.Send("Nothing");
        Events.Remove(near.SceneObject);
        Events.Send("Honk");
        // One from the first Honk and five from Score; the Honk after Remove is not counted.
        Assert.Equal(6, near.Heard);
    }

    [Fact]
    public void MessagesWithAValueReachTheLastSubscriberFirst()
    {
        foreach (string name in (string[])["first", "last"])
            Events.Add(new SceneObject(name).AddComponent<LoudSigner>().SceneObject, "Sign");
        var names = new List<string>();
        Events.Send("Sign", names);
        Assert.Equal(["last", "first"], names);
    }

    /// <summary>
    /// Both methods are private and share a name. The one without parameters throws, so the test
    /// fails if the choice of method ignores the argument sent with the message.
    /// </summary>
    private class Signer : Component
    {
        private void Sign(List<string> names) => names.Add(Name);

        private void Sign() => throw new InvalidOperationException(Name);
    }

    /// <summary>
    /// Declares nothing itself, so Sign has to be found on the base class, whose private methods a
    /// reflection lookup on the derived type does not return.
    /// </summary>
    private sealed class LoudSigner : Signer;

    [Fact]
    public void MaterialValuesAreSetOnlyWhereTheyDiffer()
    {
        var material = new Material("Standard");
        Assert.False(material.SetFloatIfDifferent("_Glossiness", 1f)); // it has no such value
        material.Values.SetFloat("_Glossiness", 0.5f);
        material.Values.SetTexture("_MainTex", null);
        Assert.True(material.SetFloatIfDifferent("_Glossiness", 1f));
        Assert.False(material.SetFloatIfDifferent(Shader.IdOf("_Glossiness"), 1f));
        Assert.True(material.SetTextureOffsetIfDifferent("_MainTex", new Vector2(0.5f, 0f)));
        Assert.True(material.SetTextureScaleIfDifferent(Shader.IdOf("_MainTex"), new Vector2(2f, 2f)));
        Assert.False(material.SetTextureOffsetIfDifferent("_MainTex", new Vector2(0.5f, 0f)));
    }

    [Fact]
    public void HeightMapsInterpolateBetweenTheirSamples()
    {
        var map = new HeightMapData([0, 255, 0, 0], 10f, 20f, new Bounds(new(100, 0, 0), new(2, 9, 1)), 2);
        // The bytes 0 to 255 span the heights 10 to 20, so 0 gives 10 and 255 gives 20. Index (9,
        // 9) lies outside the 2 by 2 samples and gives 15, the middle of the range.
        Assert.Equal((10f, 20f, 15f), (map.GetHeightAt(0, 0), map.GetHeightAt(1, 0), map.GetHeightAt(9, 9)));
        Assert.Equal(15f, map.GetHeightAt(0.5f, 0f));
        Assert.Equal(15f, map.GetHeightAt(new Vector2(99.5f, -1f)));
    }
}
