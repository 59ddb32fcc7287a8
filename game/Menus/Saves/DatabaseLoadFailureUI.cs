/*
 * Holds the texts and buttons of the load failure popup; DatabaseLoadFailureTemplate.Build assigns
 * them, and DatabaseLoadFailureMenu fills and wires them.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DatabaseLoadFailureUI : UI
{
    internal UiText title = null!,
        message = null!,
        cause = null!;
    internal UiButton reportAndClose = null!,
        loadBackup = null!,
        goOn = null!;

    public UiText Title => title;
    public UiButton ReportAndClose => reportAndClose;
    public UiButton LoadBackup => loadBackup;
}
