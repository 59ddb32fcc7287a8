using System;
using System.Collections.Generic;
using System.IO;
using FOZ.Content;
using JUXFramework;
using JUXFramework.Android;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ExpansionFileTests : HeadlessTest
{
    private readonly List<string> seen = [];

    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    public ExpansionFileTests()
    {
        new Workshop(PackagesFolder, [new("Texts", static bench =>
                {
                    bench.AddText("OBBExists", "");
                    bench.AddText(
                        "LanguageFile/juxframework-language-en",
                        "menu_error=Error\nmenu_exit=Exit\npermission_denied_read=denied\ngpg_not_logged_in=signed out\nmissing_obb=missing"
                    );
                })]).Make();
        AlertDialogUtility.Presenter = (_, message, buttons) =>
        {
            seen.Add(message);
            buttons[0].Pressed();
        };
        EnterMainThread();
    }

    public override void Dispose()
    {
        AndroidUtilities.Device = null;
        AlertDialogUtility.Presenter = null;
        base.Dispose();
    }

    [Theory]
    [InlineData(23, true, false, false, true, "")]
    [InlineData(23, false, true, true, false, "asked, denied")]
    [InlineData(24, false, false, true, false, "signed out")]
    [InlineData(22, false, true, false, false, "download, missing")]
    [InlineData(24, false, true, true, true, "download")]
    public void TheGameStartsOnlyWithItsExpansionFile(
        int apiLevel,
        bool isThere,
        bool isSignedIn,
        bool downloadWorks,
        bool starts,
        string expected
    )
    {
        string file = DataFolder + "/main.42.foz.obb";
        if (isThere)
            File.WriteAllText(file, "");
        AndroidUtilities.Device = new Phone(apiLevel, seen, downloadWorks ? file : null)
        {
            ExpansionFolder = DataFolder,
            IsSignedIn = isSignedIn,
        };
        Assert.Equal(starts, RunUntilDone(ObbDownloadUtility.CheckAndDownload()));
        Assert.Equal(expected, string.Join(", ", seen));
    }

    [Fact]
    public void CheckingForAnExpansionFileThrowsOnDesktops()
    {
        Assert.False(ObbDownloadUtility.IsRunningOnAndroid);
        Assert.Throws<InvalidOperationException>(() => RunUntilDone(ObbDownloadUtility.CheckAndDownload()));
    }

    /// <summary>A phone whose owner refuses every permission.</summary>
    private sealed class Phone(int apiLevel, List<string> seen, string? downloaded)
        : IAndroidDevice,
            IAndroidDevice.IClass
    {
        public IAndroidDevice.PackageInfo Package => new("foz", 42, 1000, 1000);
        public required string ExpansionFolder { get; init; }
        public bool IsSignedIn { get; init; }

        public IAndroidDevice.IClass OpenClass(string name) => this;

        public T GetStatic<T>(string field) => (T)(object)apiLevel;

        public T CallStatic<T>(string method) => (T)(method == "getExternalStorageState" ? "mounted" : (object)false);

        public bool HasPermission(string permission) => false;

        public void RequestPermission(string permission) => seen.Add("asked");

        public void SignIn(Action<bool> answered) => answered(false);

        public void Dispose() { }

        public void StartExpansionDownload()
        {
            seen.Add("download");
            if (downloaded is not null)
                File.WriteAllText(downloaded, "");
        }
    }
}
