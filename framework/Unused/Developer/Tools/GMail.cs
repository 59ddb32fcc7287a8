/*
 * Turns an event-based SMTP client into one awaitable call. Run builds the message, starts the
 * send and then waits on sendCompleted, which is finished by whichever comes first: the client's
 * SendCompleted event or the time limit. An instance serves one Run, because that completion
 * source can be finished once.
 */
using System;
using System.ComponentModel;
using System.IO;
using System.Net;
using System.Net.Mail;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>Sends one HTML mail through the <see cref="DeveloperSettings.mailHost"/>, only ever over TLS.</summary>
public class GMail(
    string login,
    string password,
    string sender,
    string recipient,
    string subject,
    string body,
    Attachment[]? attachments
)
{
    /// <summary>
    /// Continuations run asynchronously so that the code after the await, which disposes the
    /// client, doesn't run inside the client's own event handler or the timer's callback.
    /// </summary>
    private readonly TaskCompletionSource sendCompleted = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>The files are read at once.</summary>
    public GMail(
        string login,
        string password,
        string sender,
        string recipient,
        string subject,
        string body,
        string[] attachmentPaths
    )
        : this(login, password, sender, recipient, subject, body, Array.ConvertAll(attachmentPaths, Attach)) { }

    internal int Port { get; init; } = 587;

    /// <summary>
    /// The time limit for the whole mail, even with attachments over a slow line. <see cref="SmtpClient.Timeout"/>
    /// doesn't apply to asynchronous sending.
    /// </summary>
    internal TimeSpan Patience { get; init; } = TimeSpan.FromMinutes(5);

    /// <exception cref="TimeoutException">The mail was not sent within five minutes.</exception>
    public async Task Run()
    {
        if (DeveloperSettings.Load().mailHost is not { Length: > 0 } host)
            throw new InvalidOperationException(
                $"No mail server is configured: set mailHost in {DeveloperSettings.FilePath}."
            );
        using MailMessage message = BuildMessage();
        // Disposed when Run ends, as is the message, which takes its attachments with it. Both
        // must therefore outlive the await below.
        using var smtpServer = new SmtpClient(host, Port)
        {
            Credentials = new NetworkCredential(login, password),
            EnableSsl = true,
        };
        // Subscribed before the send starts, or a quick completion could be missed.
        smtpServer.SendCompleted += SmtpServer_SendCompleted;
        using var limit = new CancellationTokenSource(Patience);
        using CancellationTokenRegistration givingUp = limit.Token.Register(() =>
            sendCompleted.TrySetException(new TimeoutException($"{host} did not accept the mail in time."))
        );
        // A failure to start is thrown from here directly; later ones arrive through the event.
        smtpServer.SendAsync(message, this);
        await sendCompleted.Task;
    }

    internal MailMessage BuildMessage()
    {
        var message = new MailMessage(sender, recipient, subject, body) { IsBodyHtml = true, ReplyToList = { sender } };
        foreach (Attachment attachment in attachments ?? [])
            message.Attachments.Add(attachment);
        return message;
    }

    /// <summary>
    /// Uses the Try methods because the time limit may have finished the task already; the later
    /// result is then dropped.
    /// </summary>
    private void SmtpServer_SendCompleted(object? client, AsyncCompletedEventArgs e)
    {
        if (e.Error is not null)
            sendCompleted.TrySetException(e.Error);
        else if (e.Cancelled)
            sendCompleted.TrySetException(new InvalidOperationException("Sending cancelled by user"));
        else
            sendCompleted.TrySetResult();
    }

    /// <summary>
    /// Copies the file into memory, so it isn't held open while the mail waits to be sent.
    /// </summary>
    private static Attachment Attach(string path) =>
        new(new MemoryStream(IO.File.ReadAllBytes(path)), IO.Path.GetFileName(path));
}
