/*
 * Takes a snapshot of the general settings on creation. Language and units go out as the text of
 * their values, so renaming one of those values changes the reported data.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class GeneralOptionsChange : Analytic
{
    public GeneralOptionsChange(GeneralSettings general)
        : base("general_options_changed")
    {
        Add("language", general.CurrentLanguage.ToString());
        Add("distanceUnits", general.Distance.ToString());
        Add("powerUnits", general.Power.ToString());
        Add("pressureUnits", general.Pressure.ToString());
        Add("autoProfileSaving", general.DoesCloudSave);
        Add("saveToCloud", general.DoesCloudSave);
    }
}
