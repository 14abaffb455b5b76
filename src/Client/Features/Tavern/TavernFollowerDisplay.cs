using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The sign before a follower's building: who lives there, and whether there is news. What is made there, one sees.</summary>
public sealed class TavernFollowerDisplay : VyrnBehaviour
{
    const float Height = 38, IconSize = 28, BadgeOverhang = 26, AboveEdge = 12;

    public required string Role { get; init; }
    public required Label Name { get; init; }
    public required Label Level { get; init; }
    public required SceneObject LockedIcon { get; init; }
    public required SceneObject QuestNotification { get; init; }
    /// <summary>Whoever can grow. Not all of them have a scaffold.</summary>
    public required SceneObject LevelUpNotification { get; init; }
    public required CanvasGroup Group { get; init; }
    public required MenuNotificationIcon NotificationIcon { get; init; }

    public static TavernFollowerDisplay Create(string role)
    {
        var name = Kit.Note("", Palette.Cream);
        var level = Kit.Text("", FontSizes.Note, Palette.Light, bold: true);
        name.Wraps = false;
        level.Wraps = false;
        var locked = Kit.Icon("SA_MenuIcons[lock]", IconSize).Object;
        var quest = Kit.Icon("SA_MenuIcons[chat]", IconSize).Object;
        var levelUp = Kit.Icon("SA_MenuIcons[hammer]", IconSize).Object;
        var place = new RectTransform { Pivot = new Vector2(0.5f, 0.5f), SizeDelta = new Vector2(0, Height) };
        place.AnchorMin = Vector2.Zero;
        place.AnchorMax = Vector2.Zero;
        var group = new CanvasGroup { BlocksRaycasts = false };
        var sign = new SceneObject(role, place)
        {
            Kit.Ornament("pill"), group,
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(16, 2), Spacing = 8, ChildAlignment = Anchor.MiddleCenter },
            new ContentFitter { Width = FitMode.Preferred }, locked, quest, name, level, levelUp,
        };
        var badge = MenuNotificationIcon.OnCorner(sign);
        badge.Object.Placed(new Vector2(0, 0.5f), new Vector2(-BadgeOverhang, 0));
        return sign.AddComponent(new TavernFollowerDisplay
        {
            Role = role, Name = name, Level = level, LockedIcon = locked, QuestNotification = quest,
            LevelUpNotification = levelUp, Group = group, NotificationIcon = badge,
        });
    }

    /// <param name="building">None when the account does not know the follower yet.</param>
    public void SetData(BuildingResource? building, bool hasActiveQuest, bool canGrow)
    {
        var isLocked = building is not { Level: > 0 };
        LockedIcon.SetActive(isLocked);
        QuestNotification.SetActive(!isLocked && hasActiveQuest);
        LevelUpNotification.SetActive(canGrow);
        Name.SetLocalizedText(LocalizationCodesUtility.CitadelFollowerName(Role));
        Name.Color = isLocked ? Palette.Quiet : Palette.Cream;
        Level.Object.SetActive(!isLocked);
        if (!isLocked) Level.Text = building!.Level.Localize();
        NotificationIcon.SetData(!isLocked && building!.IsNew());
    }

    /// <summary>It stands at the edge of the round, and only where all of them are seen.</summary>
    protected override void OnLateUpdate()
    {
        var isSeen = CitadelTown.Inst is { Visited: null, IsFlying: false };
        Group.Alpha = isSeen ? 1 : 0;
        if (!isSeen) return;
        var round = CitadelTown.Inst!.GetRound(Role);
        var origin = ((RectTransform)Transform.Parent!).ToWorldPoint(new Vector3(((RectTransform)Transform.Parent!).Rect.Min, 0));
        Rectangle!.AnchoredPosition = new Vector2(round.Center.X - origin.X, round.Y - origin.Y + AboveEdge);
    }
}
