using Ostrevan.Client.Tests.Server;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>When, in which language, on what screen and by which rules somebody plays: others for each seed.</summary>
sealed record Circumstances
{
    const int DaysOfTwoYears = 730;

    static readonly DateTimeOffset firstDay = new(2027, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public Circumstances(int seed)
    {
        var random = new Random(seed);
        Start = firstDay + TimeSpan.FromSeconds(random.Next(DaysOfTwoYears * TimeUtility.SECONDS_IN_DAY));
        var languages = Enum.GetValues<LanguageType>().Where((_, place) => LanguagesAvailable.ElementAtOrDefault(place)).ToArray();
        Language = languages[random.Next(languages.Length)];
        IsUpright = random.Next(4) == 0;
        Gameplay = random.Next(3) == 0 ? GameplayType.Timer : GameplayType.ActionPoints;
    }

    public DateTimeOffset Start { get; }
    public LanguageType Language { get; }
    public bool IsUpright { get; }
    public GameplayType Gameplay { get; }

    /// <summary>Up to where the player can press.</summary>
    public void Begin(PlayedGame game, Beginning beginning)
    {
        game.Step(() => PlatformManager.Inst != null, "settings");
        UserPreferences.Settings.SelectedLanguage = Language;
        game.RestartClient();
        if (IsUpright) game.Engine.Screen.Resize(1080, 1920);
        MonkeyTests.GiveAccount(game, beginning, new ChangeIntSet("PreferredGameplayType", (int)Gameplay));
    }
}
