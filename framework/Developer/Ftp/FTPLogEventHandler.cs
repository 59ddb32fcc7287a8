namespace LibFTPServ;

/// <summary>Called on the thread of the command, so several calls may run at once.</summary>
public delegate void FTPLogEventHandler(object sender, FTPLogEventArgs e);
