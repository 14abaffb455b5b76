namespace Ostrevan.Client;

/// <summary>Celebrates a new level of the hero, over all of the screen, and names what opens with it.</summary>
public sealed partial class LevelUpBanner : VyrnBehaviour
{
    const string Celebration = "LevelUpBanner_Anim";
    const float FadeInSeconds = 0.2f;

    static readonly AnimatorController celebration = new("LevelUpBanner",
        [new AnimatorLayer("", [new AnimatorState("", ""), new AnimatorState(Celebration, Celebration)], [])], [Celebrate()]);

    TaskHandle sequence;

    /// <summary>The share of the celebration after which the banner leaves.</summary>
    public float LevelUpGroupFadeStartNormalizedTime { get; set; } = 0.6f;
    public float LevelUpGroupFadeTime { get; set; } = 0.4f;
    /// <summary>For reading what has opened.</summary>
    public float FeatureUnlockedExtraDisplayTime { get; set; } = 1.5f;

    public required SceneObject LevelUpGroup { get; init; }
    public required ConversationCharacterLoader Figure { get; init; }
    public required Animator LevelUpAnimator { get; init; }
    public required CanvasGroupController LevelUpCanvasGroup { get; init; }
    /// <summary>Round the medal, as soon as it is there.</summary>
    public required DelayMenuTransition Stars { get; init; }
    public required Label LevelUpNumberLabel { get; init; }
    public required Label LevelUpLabel { get; init; }
    public required RectTransform Words { get; init; }
    /// <summary>Holds the words and the number above them.</summary>
    public required RectTransform Plaque { get; init; }

    public float FeatureUnlockedDisplayTimeRemaining { get; private set; }
    public bool IsPlaying => sequence.IsRunning;

    /// <param name="unlocked">Flags of the account among these changes are told, as far as there are words for them.</param>
    public TaskHandle Play(int level, IEnumerable<ResourceChange?>? unlocked = null) =>
        sequence = Engine.Tasks.StartSingle(PlayAsync(level, unlocked ?? []), sequence, SingleRule.Keep, under: Object);

    public void Hurry()
    {
        LevelUpAnimator.Speed = 2;
        FeatureUnlockedDisplayTimeRemaining = Math.Min(FeatureUnlockedDisplayTimeRemaining, FeatureUnlockedExtraDisplayTime / 2);
    }

    IEnumerator<Wait> PlayAsync(int level, IEnumerable<ResourceChange?> unlocked)
    {
        var features = DescribeFeatures(
            from change in unlocked.OfType<ChangeBitArrayFlagAdd>() where change.ResourceTypeNoIndex
                == "AccountFlags" select (AccountFlag)change.Value).ToArray();
        FeatureUnlockedDisplayTimeRemaining = features.Length > 0 ? FeatureUnlockedExtraDisplayTime : 0;
        LevelUpNumberLabel.SetLocalizedText(level);
        string[] slots = GameVariables.Inst.IsSpellSlotUnlockedAtLevel(level) ? ["[NEW_SPELL_SLOT_UNLOCKED_HEADER]"] : [];
        LevelUpLabel.Text = string.Join('\n', [
            LocalizationManager.GetText("[LEVEL_UP!_HEADER]"),
            .. slots.Concat(features).Select(key => TextUtility.ColorString("Label_Text", LocalizationManager.GetText(key))),
        ]);
        // The last one may still be fading out.
        if (!LevelUpGroup.ActiveSelf) LevelUpCanvasGroup.SetAlpha(0);
        TakeTheStage();
        LevelUpAnimator.Speed = 1;
        // Nobody is celebrated before the hero stands there.
        yield return Wait.While(() => Figure.IsLoadingCharacter, mayLast: true);
        LevelUpCanvasGroup.BeginFadeInByRate(FadeInSeconds);
        LevelUpAnimator.Play(Celebration);
        Stars.BeginTransition();
        AudioManager.PostEvent("PlayerGainedLevelEffect");
        ControllerManager.Inst?.SetHaptics(HapticFeedbackTypes.NotificationSuccess);
        // It stands still while something else lies over the menu.
        yield return Wait.While(
            () => LevelUpAnimator.GetState().NormalizedTime < LevelUpGroupFadeStartNormalizedTime, mayLast: true);
        for (; FeatureUnlockedDisplayTimeRemaining > 0; FeatureUnlockedDisplayTimeRemaining -= Engine.Clock.Delta)
            yield return Wait.NextFrame;
        LevelUpCanvasGroup.Deactivate();
        LevelUpCanvasGroup.BeginFadeOutByRate(LevelUpGroupFadeTime, () => LevelUpGroup.SetActive(false));
    }

    /// <summary>In front of everything that the menu shows.</summary>
    void TakeTheStage()
    {
        if (Object.GetComponentInParent<VyrnMenu>() is not { } menu) return;
        menu.Object.Add(LevelUpGroup);
        ((RectTransform)LevelUpGroup.Transform).Stretch();
        LevelUpGroup.SetActive(true);
        PlaceWords();
        Figure.ShowVictoryOf(menu.NetMember);
    }

    /// <summary>As keys: those that there are words for.</summary>
    internal static IEnumerable<string> DescribeFeatures(IEnumerable<AccountFlag> unlocked) =>
        from flag in unlocked
        let key = LocalizationCodesUtility.LevelUpFeatureUnlocked(flag)
        where LocalizationManager.Inst?.EntryExists(key) == true
        select key;
}
