using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Databases.Saveable;
using JUXFramework.IoC;

namespace FOZ;

// Saves that fail, as on a full disk. The player is told why, and the next save that works brings the disk up to date.
public partial class GameDatabase
{
    private const float NoticeSeconds = 8f;

    private readonly List<Truck> sold = []; // since the last save that has worked
    private bool isBehind; // the last save has failed: the live objects hold changes that the disk has not
    private string lastWarning = ""; // in the log
    private Task failureNotice = Task.CompletedTask,
        catchingUp = Task.CompletedTask;

    public LanguageKey? WhyUnsaved { get; private set; }

    public bool TryCatchUp()
    {
        if (FindRest() is not { } failure)
            return true;
        Log(failure);
        return false;
    }

    public async Task<bool> WaitUntilSaved()
    {
        var patience = new HeldFilePatience();
        while (FindRest() is { } failure)
        {
            if (!patience.Covers(failure))
            {
                Log(failure);
                return false;
            }
            await HeldFilePatience.Pause();
        }
        return true;
    }

    /// <summary>Saves what the disk lacks.</summary>
    /// <returns>What was in the way, if it still lacks something.</returns>
    private Exception? FindRest()
    {
        // Before the first load there is nothing to save. After one that has failed, nothing can be.
        if (!isLoaded)
            return Profile is null ? null : new GameDatabaseAccessException(NotLoaded);
        try
        {
            CatchUp();
            if (Tables.LacksRows)
                StoreAllRows(Tables);
            Tables.Transact(SaveStatisticsInternal);
            WhyUnsaved = null;
            return null;
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            isBehind |= Disk.IsFailure(exception);
            WhyUnsaved = ReasonOf(exception, otherwise: null);
            return exception;
        }
    }

    private void Transact(Action<Database.ITransaction> record)
    {
        if (isLoadingAgain)
            return; // what the mode still has is being replaced
        try
        {
            CatchUp();
            Tables.Transact(record);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            isBehind = true;
            // The player must know at once, to make room. The next save then brings the disk up to date.
            if (exception is not HeldFileException held)
                Tell(ReasonOf(exception, "database_save_failed"));
            else if (catchingUp.IsCompleted)
            {
                catchingUp = CatchUpLater(held);
                AsyncErrorHandling.WrapErrors(catchingUp);
            }
            throw;
        }
    }

    // Mostly the file is free again before anybody could read a message.
    private async Task CatchUpLater(HeldFileException held)
    {
        var patience = new HeldFilePatience();
        for (bool isTold = false; isBehind && isLoaded; )
        {
            await HeldFilePatience.Pause();
            if (patience.IsOver && !isTold)
            {
                isTold = true;
                Tell(HeldNotice(held));
            }
            if (HeldFile.IsHeld(held.Path) || FindRest() is not { } failure)
                continue;
            if (failure is not HeldFileException other)
            {
                Log(failure);
                Tell(ReasonOf(failure, "database_save_failed")); // the disk may have filled up meanwhile
                return;
            }
            held = other;
        }
    }

    /// <summary>The notice that names the file which another program holds.</summary>
    private static LanguageKey HeldNotice(HeldFileException held, string text = "database_save_held") =>
        new(text, IOPath.GetRelativePath(Folders.Data, held.Path));

    /// <summary>The reason why the saves can't be written, to tell the player.</summary>
    /// <param name="otherwise">The reason when neither another program nor missing rights are the cause.</param>
    [return: NotNullIfNotNull(nameof(otherwise))]
    internal static LanguageKey? ReasonOf(Exception failure, LanguageKey? otherwise)
    {
        if (FindHolder(failure) is { } held)
            return HeldNotice(held);
        for (Exception? cause = failure; cause is not null; cause = cause.InnerException)
        {
            if (cause is StorageChangedException)
                return new("database_save_others", Folders.Saves);
            if (cause is StorageInUseException)
                return new("database_save_held", Folders.Saves);
            if (Disk.IsDenied(cause))
                return new("database_save_denied", Folders.Saves);
        }
        return otherwise;
    }

    private static HeldFileException? FindHolder(Exception? failure)
    {
        while (failure is not (null or HeldFileException))
            failure = failure.InnerException;
        return (HeldFileException?)failure;
    }

    private void Tell(LanguageKey message)
    {
        if (failureNotice.IsCompleted)
            failureNotice = ShowNotice(message);
    }

    // Behind a loading screen it would come and go unseen.
    internal static async Task ShowNotice(LanguageKey message)
    {
        while (GameModeMachine.IsLoading)
            await MainThread.NextFrame();
        await NotificationDropdown.CreatePopup(
            message,
            progress: false,
            animate: true,
            NoticeSeconds,
            useScaledTime: false
        );
    }

    private void CatchUp()
    {
        ProtectRows(Tables); // somebody may have cleared the folder while the game runs, which still has all that lay there
        if (!isBehind)
            return;
        SaveShelf.PutUnreadableAside(Context.Current.Get<IStorage>()); // or unreadable files would block every save
        Tables.Transact(SaveEverything);
        isBehind = false;
        sold.Clear();
    }

    // A later save of the profile alone would store the payment without the truck or the part that it bought.
    private void SaveEverything(Database.ITransaction transaction)
    {
        foreach (Truck truck in sold)
            DeleteTruck(truck, transaction);
        foreach (Truck truck in Profile.Trucks)
        {
            SaveTruckInternal(truck, transaction);
            if (truck.DecalData is not null)
                SaveDecalsInternal(truck, transaction);
        }
        if (Profile.CurrentCareer is { } career)
            SaveCareerInternal(career, transaction);
        SaveHighscoresInternal(transaction);
        SaveStatisticsInternal(transaction);
        SaveQualityInternal(transaction);
        transaction.Upsert<Indexes.General>(RecordOf(GeneralSettings));
        transaction.Upsert<Indexes.Audio>(RecordOf(AudioSettings));
        transaction.Upsert<Indexes.Controls>(RecordOf(ControlsSettings));
        transaction.Upsert<Indexes.Developer>(RecordOf(DeveloperSettings));
        SaveProfileInternal(transaction);
    }

    private void Log(Exception failure)
    {
        if (!HeldFile.IsBehind(failure))
            EngineLog.Exception(failure);
        else if (failure.Message != lastWarning)
            EngineLog.Warning(lastWarning = failure.Message); // one for all tries
    }
}
