namespace Ostrevan.Client;

// The places where battles are fought, by their ids. There are as many as there are scenes without a gap.
public static partial class GameDataUtility
{
    static readonly List<string> environmentKeys = [], environmentNames = [];

    /// <param name="localized">Names in the language in which they were first asked for, or their keys.</param>
    public static IReadOnlyList<string> GetEnvironments(bool localized = true)
    {
        if (environmentKeys.Count == 0) FindEnvironments();
        return localized ? environmentNames : environmentKeys;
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

    static void FindEnvironments()
    {
        environmentNames.Clear();
        for (var id = 0; ClientAssetManager.Inst.DoesAssetExist<Scene>(AssetAddressUtility.EnvironmentScene(id)); id++)
        {
            var key = LocalizationCodesUtility.GetEnvironmentName(id);
            environmentKeys.Add(key);
            environmentNames.Add(LocalizationManager.GetText(key));
        }
    }
}
