/*
 * Checks how a pad, keys and the mouse move the selection through a wrapping group and through a
 * grid of buttons. A test calls Make first, which fills members and selects the group, then plays
 * input and compares group.Current with the member expected. Lit reads the highlights from the
 * same array, so it tells something only after Make has run.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Groups and grids of buttons, walked through with a pad.</summary>
public sealed class GroupTests : ScreenTest
{
    private UiButton[] members = [];

    /// <summary>
    /// Worked out anew at each read, in rising order, so a read after more input shows the new
    /// highlights.
    /// </summary>
    private IEnumerable<int> Lit =>
        Enumerable
            .Range(0, members.Length)
            .Where(i => GameObjectSelectionUtility.IsHighlighted(members[i].SceneObject));

    /// <summary>Members in lines of four, in a group that is selected.</summary>
    private T Make<T>(int count, int start)
        where T : VirtualSelectableGroup, new()
    {
        var area = Screen.Piece("Group");
        var group = area.SceneObject.AddComponent<T>();
        members =
        [
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                {
                    var member = area.Button<ButtonExtended>($"{i}");
                    // Integer division picks the line before the float product: i = 6 lands at
                    // (400, -200).
                    member.Rect.At(TextAlign.Center, i % 4 * 200f, i / 4 * -200f, 180f, 100f);
                    member.SetNavigationMode(NavigationMode.None);
                    return member;
                }),
        ];
        // numRows is the length of a line here: ten members lie as 0-3, 4-7 and 8-9.
        if (group is VirtualSelectableGrid grid)
            grid.SetMembers([.. members], members[start], numRows: 4);
        else
            group.SetMembers(members, members[start]);
        EngineLoop.Frame(0.01);
        group.Select();
        return group;
    }

    [Theory]
    [InlineData(1, ">", 3)]
    [InlineData(3, ">", 0)]
    [InlineData(0, "<", 3)]
    [InlineData(0, "^v", 0)]
    public void AButtonGroupWrapsAroundAndSkipsDisabledButtons(int start, string moves, int end)
    {
        var group = Make<VirtualSelectableGroup>(4, start);
        // Disabled only after the group has its members, so the move itself has to look: right
        // from 1 passes 2 and ends on 3.
        members[2].Interactable = false;
        Pad(moves);
        Assert.Same(members[end], group.Current);
        Assert.Equal([end], Lit);
        Events.Select(null);
        Assert.Empty(Lit);
    }

    [Theory]
    [InlineData(true, 0, ">v", 5)]
    [InlineData(true, 3, ">", 3)]
    [InlineData(true, 7, "v", 9)] // nothing straight below
    [InlineData(false, 3, ">", 3)]
    [InlineData(false, 4, "<", 4)]
    [InlineData(false, 8, ">>", 9)]
    [InlineData(false, 7, "v", 7)]
    [InlineData(false, 2, "^", 2)]
    public void NavigationInAGridStopsAtItsEdges(bool preferClosest, int start, string moves, int end)
    {
        var grid = Make<VirtualSelectableGrid>(10, start);
        grid.preferClosest = preferClosest;
        // Stays null unless the event fires, so a move that is stopped at an edge must also be
        // silent.
        UiButton? told = null;
        grid.OnSelectionChanged += button => told = button;
        Pad(moves);
        Assert.Equal((members[end], start == end ? null : members[end]), (grid.Current, told));
        Assert.Equal([end], Lit);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void GoingBackInAGridReturnsToTheSameButton(int start)
    {
        var grid = Make<VirtualSelectableGrid>(5, start);
        // This puts x at 100.02, which is 100.02 across from button 0 but 99.98 from button 1; by
        // distance alone, going up would end on 1 from either start.
        members[4].Rect.AnchoredPosition += new System.Numerics.Vector2(100.02f, 0f); // below and between the first two
        Pad("v^");
        Assert.Same(members[start], grid.Current);
    }

    [Fact]
    public void GroupButtonsCanBePressedByPadKeysAndMouse()
    {
        var group = Make<VirtualSelectableGroup>(4, 0);
        var worked = new List<string>();
        foreach (ButtonExtended member in members.Cast<ButtonExtended>())
            member.onClickAsync += () =>
            {
                worked.Add(member.Name);
                return Task.CompletedTask;
            };
        Pad("A B");
        Play("key press RightArrow", "key press Return");
        Click(members[3].Rect);
        Assert.Equal(["0", "1", "3"], worked);
        Assert.Same(members[3], group.Current);
        Assert.Throws<IndexOutOfRangeException>(() => group.SetDefaultButton(Screen.Button("Stranger")));
    }

    [Fact]
    public void TheOldButtonStaysLitBrieflyAfterAJumpInTheGrid()
    {
        var grid = Make<VirtualSelectableGrid>(10, 3);
        int changes = 0;
        grid.OnSelectionChanged += _ => changes++;
        grid.SetNewColumnIndex(0);
        grid.SetNewColumnIndex(2);
        Assert.Equal([3, 9], Lit);
        EngineLoop.Advance(0.2f);
        Assert.Equal([9], Lit);
        Assert.Equal(1, changes);
    }
}
