namespace LibFTPServ;

public enum ScriptType
{
    Php,
    Python,
    Ruby,
    Standalone,
}
