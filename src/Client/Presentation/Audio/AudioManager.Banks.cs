namespace Ostrevan.Client;

// Sound banks: one for each hero and each family of enemies, loaded for the battle that needs them.
public sealed partial class AudioManager
{
    const float BankTimeOut = 10;
    const string Loaded = "Loaded";

    static readonly string[] tagsWithNoSoundBank = ["Boss", "MiniBoss", "Epic"];

    static List<string> enemySoundBankNames = [];
    static string? heroSoundBankName;

    /// <param name="onCompleted">Gets "Loaded", or what went wrong.</param>
    public static void LoadBank(string bankName, Action<string>? onCompleted = null) => Audio.LoadBank(bankName, onCompleted);

    /// <summary>Sounds are made when they are needed, so a bank leaves nothing behind.</summary>
    public static void UnloadBank(string bankName) => Debug.Log($"Sound bank {bankName} is no longer needed.");

    public static IEnumerator<Wait> LoadHeroSoundBankAsync(string heroFileBase, Action onCompleted)
    {
        if (heroSoundBankName != heroFileBase)
        {
            if (heroSoundBankName != null) UnloadBank(heroSoundBankName);
            heroSoundBankName = null;
            yield return Wait.For(LoadAsync(heroFileBase, () => heroSoundBankName = heroFileBase));
        }
        onCompleted();
    }

    /// <param name="typeTags">Loses the tags that need no loading.</param>
    public static IEnumerator<Wait> LoadEnemyBanksByTypeAsync(List<string> typeTags, Action onCompleted)
    {
        KeepNeededBanks(typeTags);
        typeTags.RemoveAll(tag => tag == heroSoundBankName);
        foreach (var tag in tagsWithNoSoundBank)
            if (typeTags.Remove(tag)) Debug.Log($"Removing tag with no associated SoundBank: <color=orange>{tag}</color>");
        foreach (var tag in typeTags)
            yield return Wait.For(LoadAsync(tag, () =>
            {
                if (!enemySoundBankNames.Contains(tag)) enemySoundBankNames.Add(tag);
            }));
        onCompleted();
    }

    static void KeepNeededBanks(List<string> typeTags)
    {
        var kept = enemySoundBankNames.FindAll(typeTags.Contains);
        foreach (var bank in enemySoundBankNames)
            if (!kept.Contains(bank)) UnloadBank(bank);
        typeTags.RemoveAll(kept.Contains);
        enemySoundBankNames = kept;
    }

    /// <summary>Goes on without a bank that does not come in time.</summary>
    static IEnumerator<Wait> LoadAsync(string bankName, Action onLoaded)
    {
        var hasReported = false;
        LoadBank(bankName, state =>
        {
            if (state == Loaded) onLoaded();
            else Debug.LogWarning($"LoadBank {bankName} failed with loadState: {state}");
            hasReported = true;
        });
        for (var left = BankTimeOut; !hasReported && left > 0; left -= Engine.Current.Clock.Delta) yield return Wait.NextFrame;
    }
}
