using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A quest as a panel: its hero, whom it leads to, and a button that goes on.</summary>
public sealed class PanelQuestNode : SelectableVisualController
{
    const float UsualPlace = 200;

    /// <summary>Where the picture of each place has its best side, by environment.</summary>
    static readonly float[] placeOffsets = [327, 327, 136, 153, 360, 330, 200, 337, 200, 152, 389];

    public CanvasGroupController? CanvasGroupController { get; init; }
    public Label? IdText { get; init; }
    public Label? NameText { get; init; }
    public Label? ChapterText { get; init; }
    public RectTransform? RectTransformToTest { get; init; }
    public ProgressBar? ProgressBar { get; init; }
    public SceneObject? ObjectToHideOnSecondary { get; init; }
    public required TWImage CharacterPortrait { get; init; }
    public required TWImage RegionIcon { get; init; }
    public required TWImage EnemyPortrait { get; init; }
    public required TWImage EnemyBackground { get; init; }
    public TWSoftMask? EnemyMask { get; init; }
    public required TWButton ContinueButton { get; init; }

    public event Action? OnClickedEvent;

    public CharacterData? BaseCharacterData { get; private set; }

    public void OnClicked() => OnClickedEvent?.Invoke();

    public void SetCharacterPortrait(int characterId)
    {
        BaseCharacterData = DataManager<CharacterData>.Get(characterId)
            ?? throw new InvalidOperationException($"Unknown character id {characterId}");
        CharacterPortrait.SetImageAddress(AssetAddressUtility.HeroPortrait(BaseCharacterData.FileBase));
    }

    public void SetEnemyPortrait(BattleData? battleData)
    {
        var enemy = battleData == null ? null : DataManager<CharacterData>.Get(battleData.GetLastEnemyId());
        EnemyPortrait.SetImageAddress(enemy == null ? "" : AssetAddressUtility.EnemyPortrait(enemy.GetFileBase()));
        EnemyBackground.SetImageAddress(battleData == null ? "" : AssetAddressUtility.EnvironmentPreview(battleData.EnvironmentId));
        if (battleData == null || enemy == null) return;
        var portrait = EnemyPortrait.Image!.Rectangle!;
        MoveTo(portrait, portrait.Rect.Width * (1 - enemy.PortraitOffsetX + portrait.Pivot.X - portrait.AnchorMin.X));
        MoveTo(EnemyBackground.Image!.Rectangle!, battleData.EnvironmentId >= 0 && battleData.EnvironmentId < placeOffsets.Length
            ? placeOffsets[battleData.EnvironmentId] : UsualPlace);
    }

    public void SetChapterIcon(int chapterId) => RegionIcon.SetImageAddress(AssetAddressUtility.NodeChapterIcon(chapterId));
    public void SetButtonText(string text) => ContinueButton.SetText(text);
    public RectTransform GetRectTransform() => RectTransformToTest ?? Rectangle!;
    public void SetActiveObjectToHide(bool flag) => ObjectToHideOnSecondary?.SetActive(flag);

    static void MoveTo(RectTransform picture, float x) => picture.AnchoredPosition = new Vector2(x, picture.AnchoredPosition.Y);
}
