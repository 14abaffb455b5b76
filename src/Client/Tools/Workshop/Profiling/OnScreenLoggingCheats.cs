using static Ostrevan.Client.OnScreenLogging;

namespace Ostrevan.Client;

/// <summary>Lets developers choose what the log on the screen shows.</summary>
public static class OnScreenLoggingCheats
{
    const string CheatGroup = "OnScreenLogging";

    public static void InitialiseCheats()
    {
        AddSwitch("Log on the screen", static () => Instance != null, ToggleReporter);
        for (var category = Category.Input; category < Category.Count; category++)
        {
            var toggled = category;
            AddSwitch($"{category}", () => GetLogCategoryEnabled(toggled), () => Toggle(toggled));
        }
        CheatsMenu.AddCheat(CheatGroup, new CheatData(
            "Log the letters of all languages", static () => LocalizationManager.FindUniqueCharactersForAllLanguages()));
    }

    /// <summary>The log comes and goes with some of its categories, so each may change how the others stand.</summary>
    static void AddSwitch(string name, Func<bool> findState, Action toggle) =>
        CheatsMenu.AddCheat(CheatGroup, new CheatDataToggle(name, findState, () =>
        {
            toggle();
            CheatsMenu.RefreshActiveCheatsTab();
        }));

    public static void ToggleReporter()
    {
        if (Instance == null) CreateOverlay();
        else BenchmarkUtilities.DestroyReporter();
    }

    static void Toggle(Category category)
    {
        var wasOn = GetLogCategoryEnabled(category);
        if (Instance == null) CreateOverlay();
        SetLogCategoryEnabled(category, !wasOn);
    }

    static void CreateOverlay()
    {
        var log = new SceneObject(nameof(OnScreenLogging), new RectTransform().Stretch())
        {
            new Canvas { Order = ProfilingTools.OverlayOrder }, new OnScreenLogging(), new GameReport(),
        };
        Engine.Current.Scenes.Keep(log.Awaken());
    }
}
