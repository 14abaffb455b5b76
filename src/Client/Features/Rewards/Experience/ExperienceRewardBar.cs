using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Below a reward of experience: fills, level by level, with what was won.</summary>
public sealed class ExperienceRewardBar : VyrnBehaviour
{
    const float Overhang = 40, LabelFadeOut = 0.15f, LabelFadeIn = 0.25f, TextSeconds = 0.9f;

    static readonly Template<FloatingText> levelUpText = new("LevelUpText", () =>
    {
        var word = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        word.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var text = new FloatingText { Text = word, LifeTime = TextSeconds, PopHeight = 70, RegularColor = Palette.Light };
        word.Rectangle!.SizeDelta = new Vector2(260, 40);
        word.Object.Add(text);
        return text;
    });

    LevelStep[] steps = [];
    bool isHero;
    SimpleListItem? entry;

    public required ProgressBar XPProgressBar { get; init; }
    /// <summary>The level that the bar is in.</summary>
    public required Label LevelLabel { get; init; }
    public Vector3 XPProgressBarLocalPosition { get; set; }
    public float XpWaitBeforeTickUpTime { get; set; } = 0.25f;
    public float XpTickUpTime { get; set; } = 0.25f;

    /// <summary>Until the new level has been celebrated.</summary>
    public bool HasHeroLevelUp { get; set; }

    /// <summary>Shows how things stood before the reward.</summary>
    public void Attach(ChangeExperienceAdd reward, SimpleListItem rewardEntry, Member member)
    {
        entry = rewardEntry;
        steps = [.. FindSteps(reward, member)];
        TellLevels(member);
        if (steps is not [{ IsHighest: false } first, ..]) return;
        Transform.SetParent(entry.Transform, keepWorldPlacement: false);
        Transform.LocalPosition = XPProgressBarLocalPosition;
        Rectangle!.SetSize(0, entry.Rectangle!.Width + Overhang);
        XPProgressBar.Initialise(first.From, first.Span);
        LevelLabel.SetLocalizedText(first.Level);
        Object.SetActive(true);
    }

    /// <summary>A new level is a moment in which players like to be asked what they think of the game.</summary>
    void TellLevels(Member member)
    {
        if (steps is not [var first, .., var last] || RateUsManager.Inst is not { } rating) return;
        if (isHero) rating.CheckHeroLevelTrigger(first.Level, last.Level, member);
        else rating.CheckCitadelLevelTrigger(first.Level, last.Level, member);
    }

    IEnumerable<LevelStep> FindSteps(ChangeExperienceAdd reward, Member member)
    {
        if (member.GetActiveHero() is not { } hero) return [];
        var (heroGain, citadelGain) = reward.GetXPComponents(hero, member);
        isHero = heroGain >= 1;
        if (isHero) return ExperienceTrack.Hero.Follow(hero.Experience, heroGain);
        return citadelGain >= 1 && member.TryGetFollower(Constants.Followers.CitadelHash, out var citadel)
            ? ExperienceTrack.Citadel.Follow(citadel.Experience, citadelGain) : [];
    }

    /// <param name="onBegin">When the bar begins to move.</param>
    /// <param name="celebrate">Does so with a new level of the hero. The next one waits for that.</param>
    internal IEnumerator<Wait> TickUpAsync(Action onBegin, Func<LevelStep, TaskHandle> celebrate)
    {
        HasHeroLevelUp = isHero && steps.Length > 1;
        if (steps.Length > 0) yield return Wait.Seconds(XpWaitBeforeTickUpTime);
        onBegin();
        if (steps.Length > 0) AudioManager.PostEvent("XPBarFill");
        var celebration = default(TaskHandle);
        foreach (var step in steps)
        {
            yield return Wait.For(celebration);
            var duration = step.IsLast ? XpTickUpTime : XpTickUpTime / 2;
            if (!step.IsFirst) celebration = BeginLevel(step, celebrate);
            if (!step.IsHighest) XPProgressBar.BeginSet(step.To, duration);
            yield return Wait.Seconds(duration);
        }
    }

    TaskHandle BeginLevel(LevelStep step, Func<LevelStep, TaskHandle> celebrate)
    {
        AudioManager.PostEvent("PlayerGainedLevel");
        LevelLabel.SetLocalizedText(step.Level);
        if (!step.IsHighest) XPProgressBar.Initialise(0, step.Span);
        if (isHero) return celebrate(step);
        TellLevelUp();
        return default;
    }

    /// <summary>Heroes are celebrated larger.</summary>
    void TellLevelUp()
    {
        if (entry?.Label is { } amount) Engine.Tasks.StartSingle(HideAmountAsync(amount), amount.Object, under: amount.Object);
        levelUpText.Instantiate(Transform).SetData("[LEVEL_UP!_HEADER]", wasBonus: false, directionStrength: 0);
    }

    /// <summary>Makes room for the word of the new level.</summary>
    IEnumerator<Wait> HideAmountAsync(Label amount)
    {
        yield return Wait.For(Engine.Tweens.Start(amount, Tweened.Alpha, 0, LabelFadeOut, new TweenOptions(Ease.CubicOut)));
        yield return Wait.Seconds(TextSeconds);
        Engine.Tweens.Start(amount, Tweened.Alpha, 1, LabelFadeIn, new TweenOptions(Ease.CubicOut));
    }
}
