namespace LibFTPServ;

public enum FTPLogEventType
{
    UserConnect,
    UserDisconnect,
    ChangeWorkDir,
    DeleteFile,
    ListDirectory,
    MakeDirectory,
    ListFileNames,
    PassiveMode,
    PortCommand,
    DownloadFile,
    DeleteDirectory,
    Rename,
    UploadFile,
    ChangeType,
    AppendFile,
    FileSize,
    FileModificationDate,
    OptionReceived,
    ConnectionReinitialize,
    Abort,
    FeatureList,
    UnknownCommand,
}
