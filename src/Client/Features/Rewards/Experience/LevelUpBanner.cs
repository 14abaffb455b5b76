using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Celebrates a new level of the hero, and names what opens with it.</summary>
public sealed class LevelUpBanner : VyrnBehaviour
{
    const string Celebration = "LevelUpBanner_Anim";
    const float FadeInSeconds = 0.2f;

    static readonly AnimatorController celebration = new("LevelUpBanner",
        [new AnimatorLayer("", [new AnimatorState("", ""), new AnimatorState(Celebration, Celebration)], [])], [Celebrate()]);

    /// <summary>Where the player finds a feature that has a screen of its own.</summary>
    static readonly Dictionary<AccountFlag, string> homes = new()
    {
        [AccountFlag.AdventureEventsUnlocked] = AssetAddressConstants.Menu_Adventure,
        [AccountFlag.DailyLoginRewardsUnlocked] = AssetAddressConstants.Menu_DailyLoginRewards,
        [AccountFlag.LiveEventsUnlocked] = AssetAddressConstants.Menu_Events,
        [AccountFlag.MerchantVaultUnlocked] = AssetAddressConstants.Menu_MerchantVault,
        [AccountFlag.OpenTourneyUnlocked] = AssetAddressConstants.Menu_Versus,
        [AccountFlag.QuestPassUnlocked] = AssetAddressConstants.Menu_QuestPass,
        [AccountFlag.SeasonsUnlocked] = AssetAddressConstants.Menu_Season,
        [AccountFlag.SocialTabUnlocked] = AssetAddressConstants.Menu_KingdomLanding,
        [AccountFlag.VersusUnlocked] = AssetAddressConstants.Menu_Versus,
    };

    TaskHandle sequence;

    /// <summary>The share of the celebration after which the banner leaves.</summary>
    public float LevelUpGroupFadeStartNormalizedTime { get; set; } = 0.6f;
    public float LevelUpGroupFadeTime { get; set; } = 0.4f;
    /// <summary>For reading what has opened.</summary>
    public float FeatureUnlockedExtraDisplayTime { get; set; } = 1.5f;

    public required SceneObject LevelUpGroup { get; init; }
    public required Animator LevelUpAnimator { get; init; }
    public required CanvasGroupController LevelUpCanvasGroup { get; init; }
    public required Label LevelUpNumberLabel { get; init; }
    public required Label LevelUpLabel { get; init; }

    public float FeatureUnlockedDisplayTimeRemaining { get; private set; }
    public bool IsPlaying => sequence.IsRunning;

    public static LevelUpBanner Create()
    {
        Label number = Kit.Text("", 64, bold: true, alignment: Anchor.MiddleCenter),
            text = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter);
        number.Look = text.Look = new TextLook(Outline: 6, OutlineColor: Palette.Night);
        number.Rectangle!.SizeDelta = new Vector2(110, 80);
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var place = new RectTransform { SizeDelta = new Vector2(900, 420) };
        var banner = new LevelUpBanner
        {
            LevelUpGroup = new SceneObject("LevelUp", place), LevelUpAnimator = new Animator { Controller = celebration },
            LevelUpCanvasGroup = group, LevelUpNumberLabel = number, LevelUpLabel = text,
        };
        foreach (var part in (Component[])[group.CanvasGroup, group, banner.LevelUpAnimator]) banner.LevelUpGroup.Add(part);
        banner.LevelUpGroup.Add(Part("Rays", "SA_Results[rays]", 620, new Vector2(0, 70)));
        var medal = Part("Medal", "SA_CommonComponents[ring]", 150, new Vector2(0, 90));
        medal.Add(number.Object);
        banner.LevelUpGroup.Add(medal);
        var words = Kit.Panel(text).Placed(new Vector2(0.5f, 0.5f), new Vector2(0, -90));
        words.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        banner.LevelUpGroup.Add(words);
        banner.LevelUpGroup.SetActive(false);
        _ = new SceneObject("LevelUpBanner",
            new RectTransform { SizeDelta = Vector2.Zero }) { banner, new LayoutElement { IgnoresLayout = true }, banner.LevelUpGroup };
        return banner;
    }

    /// <param name="unlocked">Flags of the account among these changes are told, as far as there are words for them and the game has what
    /// they open.</param>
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
        LevelUpCanvasGroup.SetAlpha(0);
        LevelUpGroup.SetActive(true);
        LevelUpCanvasGroup.BeginFadeInByRate(FadeInSeconds);
        LevelUpAnimator.Speed = 1;
        LevelUpAnimator.Play(Celebration);
        AudioManager.PostEvent("PlayerGainedLevelEffect");
        yield return Wait.While(() => LevelUpAnimator.GetState().NormalizedTime < LevelUpGroupFadeStartNormalizedTime);
        for (; FeatureUnlockedDisplayTimeRemaining > 0; FeatureUnlockedDisplayTimeRemaining -= Engine.Clock.Delta)
            yield return Wait.NextFrame;
        LevelUpCanvasGroup.Deactivate();
        LevelUpCanvasGroup.BeginFadeOutByRate(LevelUpGroupFadeTime, () => LevelUpGroup.SetActive(false));
    }

    /// <summary>As keys: those that there are words for, and that the game has.</summary>
    internal static IEnumerable<string> DescribeFeatures(IEnumerable<AccountFlag> unlocked) =>
        from flag in unlocked
        where !homes.TryGetValue(flag, out var home) || Engine.Templates.Exists(home)
        let key = LocalizationCodesUtility.LevelUpFeatureUnlocked(flag)
        where LocalizationManager.Inst?.EntryExists(key) == true
        select key;

    static SceneObject Part(string name, string sprite, float size, Vector2 place) =>
        new SceneObject(name,
            new RectTransform { SizeDelta = new Vector2(size) }) { new Image { Sprite = Kit.Sprite(sprite), RaycastTarget = false } }
            .Placed(new Vector2(0.5f), place);

    static AnimationClip Celebrate()
    {
        var small = PartPose.Rest with { Scale = new Vector3(0.3f, 0.3f, 1) };
        return new AnimationClip(Celebration, 2.4f, loops: false, new Dictionary<string, PoseKey[]>
        {
            ["Medal"] = [new(0, small), new(0.35f, PartPose.Rest, Ease.BackOut)],
            ["Rays"] = [new(0, small), new(0.4f, PartPose.Rest, Ease.CubicOut),
                new(2.4f, PartPose.Rest with { Turn = new Vector3(0, 0, 40) }, Ease.Linear)],
        }, []);
    }
}
