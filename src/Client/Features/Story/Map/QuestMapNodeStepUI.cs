using System.Numerics;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.ChapterPartQuestData;

namespace Ostrevan.Client;

/// <summary>One step of a part, above its marker on the map: what it is, and whether it is done.</summary>
public sealed partial class QuestMapNodeStepUI : VyrnBehaviour
{
    const float CurrentScale = 1.25f, UsualScale = 0.75f;

    Action<int, bool>? buttonPressedCallback;

    public enum State { Normal, Active, Complete, Hidden }

    public required TWImage BackgroundImage { get; init; }
    public required TWResourceIcon BaseIcon { get; init; }
    public required TWResourceIcon ActiveIcon { get; init; }
    public required VyrnButton Button { get; init; }
    public required SceneObject ActiveGroup { get; init; }
    public required SceneObject InactiveGroup { get; init; }
    public required SceneObject CompleteGroup { get; init; }
    public required SceneObject EnemyLevelGroup { get; init; }
    public required Label TitleLabel { get; init; }
    public required Label LevelText { get; init; }
    public TWImage? CharacterPortrait { get; init; }
    public TWImage? EnemyPortrait { get; init; }
    public required EnemyDifficultyBadge EnemyDifficulty { get; init; }

    public int StepIndex { get; private set; } = -1;
    public bool IsCurrentStep { get; private set; }

    /// <param name="onButtonPressed">Gets the step, and whether it is another one than the current.</param>
    public void Initialize(Action<int, bool> onButtonPressed) => buttonPressedCallback = onButtonPressed;

    public void OnButtonPressed() => buttonPressedCallback?.Invoke(StepIndex, !IsCurrentStep);

    public void SetData(
        int stepIndex, StepType type, int actionId, State state, QuestProgressResource? questProgress, HeroResource? activeHero)
    {
        Object.SetActive(state != State.Hidden);
        if (state == State.Hidden) return;
        (StepIndex, IsCurrentStep) = (stepIndex, state == State.Active);
        ActiveGroup.SetActive(IsCurrentStep);
        InactiveGroup.SetActive(!IsCurrentStep);
        CompleteGroup.SetActive(state == State.Complete);
        Button.Interactable = IsCurrentStep;
        if (IsCurrentStep) ShowCurrent(type, actionId);
        else BaseIcon.SetIconAddress(IconOf(type, actionId));
        Button.SetVisualTheme(!IsCurrentStep && IsCache(type) ? "VIP" : "", instant: true);
        BackgroundImage.SetImageAddress(
            AssetAddressUtility.LocalAtlasedSpriteAddress(SA_LocalCommon, IsCurrentStep ? "pointed_panel_blue" : "pointed_panel_grey"));
        SetScale(IsCurrentStep ? CurrentScale : ScaleOf(type));
    }

    public void SetScale(float scale) => Transform.LocalScale = new Vector3(scale, scale, 1);

    void ShowCurrent(StepType type, int actionId)
    {
        TitleLabel.SetLocalizedText(TitleOf(type));
        var battle = type == StepType.Battle || IsCache(type) ? DataManager<BattleData>.Get(actionId) : null;
        EnemyLevelGroup.SetActive(battle?.GetBattleScore(0) > 0);
        EnemyDifficulty.SetData(character: null, level: 0, battle);
        if (battle != null) LevelText.SetLocalizedText(new EnemyLevels(battle, battle.GetGearScore(0)).OfBoss);
        if (IconOf(type, actionId) is { Length: > 0 } icon) ActiveIcon.SetIconAddress(icon);
        CharacterPortrait?.SetImageAddress("");
        EnemyPortrait?.SetImageAddress("");
    }

    public static string TitleOf(StepType type) => $"[STORY_STEP_{type.ToString().ToUpperInvariant()}_NAME_HEADER]";

    static bool IsCache(StepType type) => type is StepType.BattleStoryCacheMiniDungeon or StepType.BattleStoryCacheDungeon;

    static float ScaleOf(StepType type) => type switch
    {
        StepType.BattleStoryCacheMiniDungeon => 1.15f,
        StepType.BattleStoryCacheDungeon => CurrentScale,
        _ => UsualScale,
    };

    static string IconOf(StepType type, int battleId) => type switch
    {
        StepType.Battle => AssetAddressUtility.WorldMapStepIcon("battle"),
        StepType.Conversation => AssetAddressUtility.WorldMapStepIcon("conversation_white"),
        StepType.Reward => AssetAddressUtility.WorldMapStepIcon("reward_yellow"),
        StepType.BattleStoryCacheMiniDungeon => CacheIcon(battleId, RarityType.Epic),
        StepType.BattleStoryCacheDungeon => CacheIcon(battleId, RarityType.Legendary),
        _ => "",
    };

    static string CacheIcon(int battleId, RarityType usual) => AssetAddressUtility.WorldMapStepIcon(
        $"battle_story_cache_{(int)GameVariables.Inst.Tutorial.BattleChestRarity.GetValueOrDefault(battleId, usual):00}");
}
