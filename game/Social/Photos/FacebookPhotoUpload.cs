using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ;

/// <summary>Shares photos of the gallery. The game is connected to no social network, so it only tells the player where they are.</summary>
public sealed class FacebookPhotoUpload(params IEnumerable<ScreenshotFile> files)
{
    /// <summary>Whether the photos have been uploaded.</summary>
    public bool Success => false;

    /// <summary>Notes the address of a player who is signed in to the social network, once for a profile.</summary>
    public static void RegisterEmail(IDatabase database, JUXFramework.Analytics.Analytics analytics)
    {
        if (database.Profile.HasRegisteredEmail || !FacebookUtility.IsLoggedIn()) return;
        analytics.Raise(new EmailRegistration(FacebookUtility.Email ?? ""));
        database.Profile.HasRegisteredEmail = true;
        database.SaveProfile();
    }

    public async Task Process()
    {
        var popup = new AwaitablePopup(files.Count() == 1 ? "photo_kept_not_shared" : "photos_kept_not_shared", "menu_ok");
        _ = popup.Show();
        await popup;
        popup.Destroy();
    }
}
