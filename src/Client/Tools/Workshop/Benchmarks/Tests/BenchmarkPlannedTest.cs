using static Ostrevan.Client.BenchmarkUtilities;
using Preferences = Ostrevan.Client.UserPreferences.PuzzleGame;
using SettingsChanger = Ostrevan.Client.SettingsUtility.SettingsChangerUtility;

namespace Ostrevan.Client;

/// <summary>A test that has lists of what to play, and its own rows to report. The computer plays.</summary>
public abstract class BenchmarkPlannedTest : BenchmarkVirtualTest
{
    readonly Stack<Action> toPutBack = [];
    double stopTime = double.MaxValue;

    /// <summary>A fight that is broken off has its row, too; what comes between two fights has none.</summary>
    bool hasRowPerFight;

    protected bool IsStopped => Engine.Clock.RealTime >= stopTime;

    protected override IEnumerator<Wait> BenchmarkFunctionality(InitData initData)
    {
        initData.InitDefaultValues();
        var revive = GetAIReviveOption;
        var altar = GetAIAltarOption;
        var consumable = GetAIConsumableOption;
        PutBackAtEnd(() =>
        {
            SetAIReviveOption(revive, settingForBenchmark: false);
            SetAIAltarOption(altar, settingForBenchmark: false);
            SetAIConsumableOption(consumable, settingForBenchmark: false);
        });
        // A list has set what it wants, and closes dialogs itself.
        if (BenchmarkManager.Inst is { IsRunningList: false })
        {
            SetAIReviveOption(AISettings.ReviveOptions.NeverRevive, settingForBenchmark: true);
            SetAIAltarOption(AISettings.AltarSelectOptions.PickBestAltar, settingForBenchmark: true);
            SetAIConsumableOption(AISettings.ConsumableSelectOptions.NoConsumables, settingForBenchmark: true);
            var dialogs = CloseMessageDialogs();
            PutBackAtEnd(dialogs.Kill);
        }
        OnPreProcessTest(initData);
        foreach (var fight in PlanFights(initData))
        {
            yield return Wait.For(fight);
            RestartTimeOut();
            if (IsStopped) break;
        }
        yield return Wait.For(LoadToAnchorMenu());
        OnPostProcessTest();
    }

    /// <summary>One after the other; each is planned when the one before has ended.</summary>
    protected abstract IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData);

    /// <summary>Has the computer play a battle, and reports how it ran.</summary>
    protected IEnumerator<Wait> FightAsync(
        IEnumerator<Wait> wayIn, InitData initData, Func<BattleGameController, BenchmarkHeaderData> describe, AISettings? player = null)
    {
        yield return Wait.For(wayIn);
        if (Find<BattleGameController>() is not { } battle) yield break;
        Play(battle, player);
        yield return WaitForCalm(battle);
        if (!battle.Exists()) yield break;
        CurrentReport = new BaseBenchmarkReport { HeaderData = describe(battle) };
        // Who has fallen shows nothing any more.
        if (battle.CheatMenu is { } cheats) cheats.KeepsHeroHealthy = true;
        yield return Wait.For(StartProfiling(initData.TotalTestTime, initData.TestIntervalTime));
        yield return WaitForCalm(battle);
    }

    /// <summary>One report of many fights, with a row for each.</summary>
    protected IEnumerator<Wait> MeasureFightsAsync(BenchmarkHeaderData header, IEnumerable<IEnumerator<Wait>> fights)
    {
        CurrentReport = new BaseBenchmarkReport { HeaderData = header };
        hasRowPerFight = true;
        var profile = StartProfiling(0, float.MaxValue);
        foreach (var fight in fights)
        {
            yield return Wait.For(fight);
            RestartTimeOut();
            if (IsStopped) break;
        }
        EndProfile();
        yield return Wait.For(profile);
    }

    /// <summary>Has the computer fight to the end, for one row.</summary>
    /// <param name="begin">Fills the row as far as it is known. What comes back fills the rest, with the seconds that it took.</param>
    /// <param name="longest">Seconds until the fight is broken off.</param>
    /// <param name="guest">Plays in place of the computer, with all lessons.</param>
    protected IEnumerator<Wait> FightToEndAsync(
        IEnumerator<Wait> wayIn, Func<BattleGameController, Action<float>> begin, AISettings? player = null,
        bool isHeroNursed = false, float longest = float.MaxValue, GuidedPlayer? guest = null)
    {
        yield return Wait.For(wayIn);
        if (Find<BattleGameController>() is not { } battle) yield break;
        if (guest == null) Play(battle, player);
        yield return WaitForCalm(battle, guest != null);
        if (!battle.Exists()) yield break;
        if (isHeroNursed && battle.CheatMenu is { } cheats) cheats.KeepsHeroHealthy = true;
        var complete = begin(battle);
        var start = Engine.Clock.RealTime;
        BeginInterval();
        var enemy = battle.EnemyCharacter;
        while (!IsStopped && battle.Exists() && !battle.IsGameOver && Engine.Clock.RealTime - start <= longest)
        {
            if (battle.EnemyCharacter != enemy)
            {
                OnNextEnemy(enemy, battle.EnemyCharacter);
                enemy = battle.EnemyCharacter;
                RestartTimeOut();
            }
            yield return guest == null ? Wait.NextFrame : Wait.For(guest.GoOnAsync());
        }
        complete((float)(Engine.Clock.RealTime - start));
        EndInterval();
        yield return Wait.NextFrame;
        yield return WaitForCalm(battle, guest != null);
    }

    /// <summary>From the start: whoever does not play by hand is taught nothing.</summary>
    static void Play(BattleGameController battle, AISettings? player) =>
        battle.AutoPlay.StartRunningGameAI(player ?? GameVariables.Inst.BattleAI.BenchmarkAISettings);

    protected virtual void OnNextEnemy(PuzzleCharacter fallen, PuzzleCharacter next)
    {
    }

    /// <summary>Until the player could move, so that nobody comes or goes in the middle of something.</summary>
    /// <param name="hasLessons">The battle rests meanwhile.</param>
    static Wait WaitForCalm(BattleGameController battle, bool hasLessons = false) => Wait.Until(() => !battle.Exists() || battle.IsGameOver
        || hasLessons && (TutorialMenu.TutorialActive || HowToPagedMenu.HowToPagedMenuActive)
        || battle is { AllowInput: true, HasPendingAction: false, Busy: false, UI.Busy: false }, mayLast: true);

    /// <summary>Ends the fight and the whole list.</summary>
    public override void ForceEndProfile(float timeFromNow = 0)
    {
        stopTime = Engine.Clock.RealTime + timeFromNow;
        if (!hasRowPerFight) base.ForceEndProfile(timeFromNow);
    }

    /// <summary>Goes through the settings, and leaves the game as it was.</summary>
    /// <param name="byPlatform">Those of this platform come in place of the others.</param>
    protected IEnumerable<SettingsChanger> Use(SettingsChanger[] wanted, Dictionary<string, SettingsChanger[]>? byPlatform = null)
    {
        if (byPlatform?.GetValueOrDefault(GameManager.Platform.ToString()) is { Length: > 0 } own) wanted = own;
        var before = SettingsChanger.GetCurrentSettings();
        PutBackAtEnd(() => Apply(before));
        return wanted.Select(settings =>
        {
            Apply(settings);
            return settings;
        });

        static void Apply(SettingsChanger settings) => settings.ApplyChanges(out _, out _, saveToUserPreferences: false);
    }

    /// <summary>For what the test changes of the player's.</summary>
    protected void PutBackAtEnd(Action putBack) => toPutBack.Push(putBack);

    /// <param name="multiplier">1 or less for as fast as it is set.</param>
    protected void SetSpeedUp(bool isEnabled, float multiplier = -1)
    {
        var before = (Preferences.PuzzleGameResolutionSpeedUpEnabled, Preferences.SpeedUpMultiplier);
        PutBackAtEnd(() => (Preferences.PuzzleGameResolutionSpeedUpEnabled, Preferences.SpeedUpMultiplier) = before);
        Preferences.PuzzleGameResolutionSpeedUpEnabled = isEnabled;
        if (multiplier > 1) Preferences.SpeedUpMultiplier = multiplier;
    }

    protected override void OnPostProcessTest()
    {
        while (toPutBack.TryPop(out var putBack)) putBack();
        base.OnPostProcessTest();
    }

    /// <summary>What is wanted, or how the game is set by then, which a list changes; and then perhaps each level of quality.</summary>
    protected static SettingsChanger[] FillSettings(SettingsChanger[]? wanted, bool onlyCurrent) => wanted is { Length: > 0 } ? wanted :
    [
        new SettingsChanger(),
        .. onlyCurrent ? [] : QualityLevels.Select(static level => new SettingsChanger { QualityLevel = level }),
    ];

    internal static IEnumerable<int> QualityLevels => Enumerable.Range(0, SystemUtility.GetTotalGraphicsQualityLevels() + 1);

    /// <param name="count">Of the first places; below 2 one. The last place is none.</param>
    protected static string[] FillEnvironments(string[]? wanted, int count) => wanted is { Length: > 0 } ? wanted :
        [.. GameDataUtility.GetEnvironments(localized: false).Append("-1").Take(Math.Max(1, count))];

    /// <param name="count">Below 1 all.</param>
    protected static int[] FillIds(int[]? wanted, IEnumerable<int> known, int count) => wanted is { Length: > 0 } ? wanted :
        [.. count < 1 ? known : known.Take(count)];
}
