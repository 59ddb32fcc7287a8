/*
 * Checks how the == operator of a menu treats unset, destroyed and live instances, with
 * YesNoConfirmDialog as the sample. Tests keep their dialogs in two fields, from which TearDown
 * destroys them.
 */
using System.Collections;
using AwesomeAssertions;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

[TestFixture("Set of tests to run for Menu<T>")]
public sealed class MenuTests
{
    private YesNoConfirmDialog? dialog,
        dialog2;

    [TearDown]
    public void TearDown()
    {
        // Gets null after NullEqualsNull, and for dialog2 an already destroyed dialog after
        // MenuIsNotNull.
        dialog.SafeDestroy();
        dialog2.SafeDestroy();
    }

    [Test("Compare null menus")]
    public void NullEqualsNull() => (dialog == dialog2).Should().BeTrue();

    [Test("Compare null to menu instance")]
    public IEnumerator MenuIsNotNull()
    {
        dialog = MakeDialog();
        dialog2 = MakeDialog();
        dialog2.Destroy();
        // The field dialog2 still holds its reference after this frame, so equality with null can
        // only come from the menu's own operator.
        yield return null;
        (dialog == null, dialog2 == null).Should().Be((false, true), "only a destroyed menu equals null");
    }

    [Test("Compare menu to menu")]
    public void CompareMenus()
    {
        var same = dialog = MakeDialog();
        dialog2 = MakeDialog();
        (dialog == same, dialog == dialog2).Should().Be((true, false));
    }

    private static YesNoConfirmDialog MakeDialog() => new(new LanguageKey(""), new TestListener());

    private sealed class TestListener : YesNoConfirmDialog.IListener
    {
        public void No(YesNoConfirmDialog sender) { }

        public void Yes(YesNoConfirmDialog sender) { }
    }
}
