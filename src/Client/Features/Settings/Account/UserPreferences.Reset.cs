using static Ostrevan.Client.MessageDialog;

namespace Ostrevan.Client;

public static partial class UserPreferences
{
    /// <summary>Deletes all that is kept on this device, after the player has agreed twice, and quits.</summary>
    public static class ResetSaveData
    {
        const string Heading = "[DELETE_SAVE_DATA_HEADING]", Question = "[DELETE_SAVE_DATA_MESSAGE_1]",
            Warning = "[DELETE_SAVE_DATA_MESSAGE_2]", CloudNote = "[DELETE_SAVE_DATA_CLOUD_MESSAGE]";
        const float SecondsToQuit = 0.1f;

        public static bool IsShowingResetSaveDataMenu { get; private set; }

        /// <summary>False when the question is open already or the stored values cannot be reached.</summary>
        public static bool ResetAllSaveData()
        {
            if (IsShowingResetSaveDataMenu || !SaveDataManager.Inst.Initialised) return false;
            IsShowingResetSaveDataMenu = true;
            Ask(Question, AskAgain);
            return true;
        }

        static void AskAgain()
        {
            string[] lines = PlatformManager.Inst?.CloudSaves == null ? [Warning, Question] : [Warning, CloudNote, Question];
            Ask(string.Join('\n', lines.Select(line => GameServices.Texts.GetText(line))), Delete);
        }

        static void Ask(string message, Action onYes) => ShowError(message, Heading, "[NO_HEADER]", "[YES_HEADER]", answer =>
        {
            if (answer == Result.Accept) onYes();
            else IsShowingResetSaveDataMenu = false;
        }, layoutData: new LayoutData { IsRisky = true });

        static void Delete()
        {
            Forget();
            PlatformManager.Inst?.Services.DeleteFiles();
            ShowTimedMessage(Heading, "[DELETE_SAVE_DATA_COMPLETE]", button0Text: "[QUIT]",
                resultsDelegate: _ => Engine.Current.Tasks.Start(QuitAsync()));
        }

        /// <summary>Deletes once more what the game has stored while the message was up.</summary>
        static IEnumerator<Wait> QuitAsync()
        {
            IsShowingResetSaveDataMenu = false;
            Forget();
            yield return Wait.Seconds(SecondsToQuit);
            Engine.Current.Host.Quit();
        }

        /// <summary>The way into the account lies beside the accounts, too.</summary>
        static void Forget()
        {
            Connection.ForgetLogins();
            SaveDataManager.DeleteLocalOnly();
            SaveDataManager.Inst.ForgetLost();
        }
    }
}
