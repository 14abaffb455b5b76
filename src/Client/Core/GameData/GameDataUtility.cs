using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>Loads the tables of design records. A table whose file is still the same is not read again.</summary>
public static class GameDataUtility
{
    /// <summary>What the error message calls a file, where that is not its own name.</summary>
    static readonly Dictionary<string, string> shownNames = new()
    {
        [AssetAddressConstants.ItemAbilityTableDataJsonAddress] = "ItemDataAbilityTableData.json",
        [AssetAddressConstants.BattleDataJsonAddress] = "BattleData.json",
        [AssetAddressConstants.GearScoreDataJsonAddress] = "GearScoreDta.json",
        [AssetAddressConstants.MinigameDataJsonAddress] = "MinigameData.json",
        [AssetAddressConstants.SeasonDataJsonAddress] = "SEasonData.json",
        [AssetAddressConstants.EventAdventureDataJsonAddress] = AssetAddressConstants.EventAdventureDataJsonAddress,
        [AssetAddressConstants.EventArchiveDataJsonAddress] = AssetAddressConstants.EventArchiveDataJsonAddress,
        [AssetAddressConstants.CharacterStatBlockDataJsonAddress] = AssetAddressConstants.CharacterStatBlockDataJsonAddress,
    };

    public static TaskHandle BeginLoadDataManagers(Action? onComplete = null) =>
        Engine.Current.Tasks.Start(LoadDataManagersAsync(onComplete));

    /// <summary>A table that cannot be read is reported and keeps its records; the others go on.</summary>
    public static IEnumerator<Wait> LoadDataManagersAsync(Action? onComplete = null)
    {
        var loadCount = 0;
        foreach (var table in GameTables.All)
        {
            table.Create();
            var version = ClientAssetManager.Inst.GetAssetHashName(table.Address);
            if (version != "" && version == table.GetVersion()) continue;
            // Before the request, which may be answered inside the call.
            loadCount++;
            ClientAssetManager.Inst.BeginLoadTextAsset(table.Address, text =>
            {
                Fill(table, text, version);
                loadCount--;
            });
        }
        if (DataManager<AdventureData>.Inst == null) new AdventureDataManager().Init(ClientAssetManager.Inst);
        yield return Wait.While(() => loadCount > 0);
        if (ChatTextUtility.Inst == null) new ChatTextUtility().Init();
        ChatTextUtility.AddEmojiData(DataManager<EmojiPackData>.Inst?.AllData);
        onComplete?.Invoke();
        foreach (var table in GameTables.All) ClientAssetManager.Inst.UnloadLoadedAsset(table.Address);
    }

    static void Fill(GameTable table, string text, string version)
    {
        try
        {
            table.Add(text, version);
        }
        catch (Exception exception)
        {
            var name = shownNames.GetValueOrDefault(table.Address, Path.GetFileName(table.Address));
            ErrorDialog.Show($"Exception encounted when loading {name}:\n{exception.Message}", "[ERROR]", "[OKAY]");
            Debug.LogException(exception);
            ClientAssetManager.Inst.DeleteDamagedFile(table.Address);
        }
    }

    // The places where battles are fought, by their ids. There are as many as there are scenes without a gap.

    /// <param name="localized">Names in the player's language, or their keys.</param>
    public static IReadOnlyList<string> GetEnvironments(bool localized = true)
    {
        var environments = new List<string>();
        while (ClientAssetManager.Inst.DoesAssetExist<Scene>(AssetAddressUtility.EnvironmentScene(environments.Count)))
        {
            var key = LocalizationCodesUtility.GetEnvironmentName(environments.Count);
            environments.Add(localized ? LocalizationManager.GetText(key) : key);
        }
        return environments;
    }

    public static string GetEnvironmentNameFromIndex(int environmentId, bool localized = true) =>
        GetEnvironments(localized).ElementAtOrDefault(environmentId) ?? "Unknown";

    /// <summary>-1 when there is no such environment.</summary>
    /// <param name="allowRepeat">Looks among the keys too when the name is none of the names, and the other way round.</param>
    public static int GetEnvironmentIndexFromName(string environmentName, bool localized = true, bool allowRepeat = true)
    {
        var environments = GetEnvironments(localized);
        for (var id = 0; id < environments.Count; id++)
            if (environments[id] == environmentName) return id;
        return allowRepeat ? GetEnvironmentIndexFromName(environmentName, !localized, allowRepeat: false) : -1;
    }
}
