using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How strong an enemy is: its level on the colour of its element, and a sign for those that are tougher than others. The
/// full badge also tells its name and rank.</summary>
public sealed partial class EnemyDifficultyBadge : VyrnBehaviour
{
    Vector2? initialTextAnchorMin;

    public BadgeDisplayType DisplayType { get; init; } = BadgeDisplayType.Small;
    public TWImage? DifficultyIcon { get; init; }
    public TWImage? LevelDiamondIcon { get; init; }
    public Label? LevelText { get; init; }
    public RectTransform? TextAreaTransform { get; init; }
    public Label? EnemyNameText { get; init; }
    public Label? DifficultyText { get; init; }

    /// <summary>Holds the rank; gone without one.</summary>
    public SceneObject? DifficultyTextObject { get; init; }

    /// <summary>How far the texts give way to the sign.</summary>
    public float TextAnchorAdjusment { get; init; } = 0.05f;
    public float BadgeBattlePositionAdjusment { get; init; } = 15;

    /// <summary>What it shows.</summary>
    public int Difficulty { get; private set; }
    public bool IsBoss { get; private set; }
    public bool IsMiniBoss { get; private set; }

    /// <summary>As the battle presents itself to players.</summary>
    public void SetData(CharacterData? character, int level, BattleData? battle)
    {
        if (battle == null) SetData(character, level, EnemyDifficultyType.Standard);
        else SetData(character, battle.PlayerFacingLevel, (EnemyDifficultyType)battle.PlayerFacingDifficulty);
    }

    public void SetData(CharacterData? character, int level, EnemyDifficultyType difficulty) => SetData(
        character?.Id ?? -1, level, (int)(character?.ElementAffinity ?? ElementType.None), (int)difficulty, character?.IsBoss == true,
        character?.IsMiniBoss == true);

    public void SetData(int enemyId, int level, int elementAffinity, int difficulty, bool isBoss, bool isMiniBoss)
    {
        IsBoss = isBoss;
        IsMiniBoss = isMiniBoss;
        if (DisplayType == BadgeDisplayType.None) return;
        SetBadgeTextActive(DisplayType == BadgeDisplayType.Full);
        if (DisplayType == BadgeDisplayType.Full) ShowTexts(LocalizationCodesUtility.GetCharacterName(enemyId), difficulty);
        else if (difficulty != Difficulty) OffsetBadgeIconX(difficulty > 0 ? BadgeBattlePositionAdjusment : -BadgeBattlePositionAdjusment);
        LevelDiamondIcon.IfExists()?.SetImageAddress(AssetAddressUtility.ElementalLevelDiamond(elementAffinity));
        // Most are like others, and need no sign for it.
        DifficultyIcon.IfExists()?.SetImageAddress(
            difficulty < 1 ? "" : AssetAddressUtility.EnemyDifficultyBadgeIcon(DisplayType, difficulty));
        if (LevelText.Exists()) LevelText.Text = level < 1 ? "???" : level.Localize();
        Difficulty = difficulty;
    }

    public void SetBadgeTextActive(bool active) => TextAreaTransform?.Object.SetActive(active);
    public void SetBadgeIconActive(bool active) => DifficultyIcon?.Object.SetActive(active);
    public void OffsetBadgeIconX(float offset) => Rectangle!.AnchoredPosition += new Vector2(offset, 0);

    void ShowTexts(string nameCode, int difficulty)
    {
        EnemyNameText.IfExists()?.SetLocalizedText(nameCode);
        if (DifficultyTextObject == null) return;
        var rank = RankOf(difficulty);
        var isTough = difficulty >= 1;
        var reputation = isTough ? "[N_DIFFICULTY_ENEMY]".Localize($"[ENEMY_DIFFICULTY_{difficulty:00}]".Localize()) : "";
        // In many languages the one would bend to the other.
        var title = string.Join(" · ", new[] { reputation, rank }.Where(static word => word != ""));
        DifficultyTextObject.SetActive(title != "");
        if (DifficultyText.Exists()) DifficultyText.Text = title;
        if (TextAreaTransform == null) return;
        initialTextAnchorMin ??= TextAreaTransform.AnchorMin;
        TextAreaTransform.AnchorMin = initialTextAnchorMin.Value + new Vector2(isTough || rank != "" ? TextAnchorAdjusment : 0, 0);
    }

    string RankOf(int difficulty) => (IsBoss, IsMiniBoss) switch
    {
        (true, _) => (difficulty < 1 ? "[BANNER_TITLE_BOSS]" : "[CHARACTER_BOSS]").Localize(),
        (_, true) => (difficulty < 1 ? "[BANNER_TITLE_MINIBOSS]" : "[CHARACTER_MINIBOSS]").Localize(),
        _ => "",
    };
}
