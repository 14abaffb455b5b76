using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AnchorBarButton
{
    const float MarkSize = 40, MarkMargin = 18, LevelWithName = 14;

    /// <param name="opensWith">What unlocks the way; a press on the lock tells when.</param>
    /// <param name="explainedBy">What waits there.</param>
    /// <param name="collects">Whether it marks that followers have something to collect.</param>
    public static AnchorBarButton Create(HubTile tile, AccountFlag opensWith = AccountFlag.None,
        Tutorials.Id explainedBy = Tutorials.Id.Invalid, bool collects = false) =>
        tile.Object.AddComponent(new AnchorBarButton
        {
            Button = tile.Button,
            LockedTipButton = opensWith == AccountFlag.None ? null : AddLock(tile, opensWith, explainedBy),
            CollectionNotifcationGroup = collects ? AddMark(tile, "SA_Resources[coin]") : null,
            Notification = MenuNotificationIcon.OnCorner(tile),
        });

    static VyrnButton AddLock(SceneObject tile, AccountFlag opensWith, Tutorials.Id explainedBy)
    {
        var tip = (VyrnButton)Kit.NewButton();
        var lesson = new AccountFlagLockedToolTipButton
        {
            AccountFlagTrigger = opensWith, RelatedTutorial = explainedBy,
        };
        tip.Clicked = lesson.ButtonShowHowToPlay;
        var place = new SceneObject("Locked", new RectTransform().Stretch()) { new Image { Color = Color.Clear }, tip, lesson };
        AddMark(place, "SA_MenuIcons[lock]");
        place.SetActive(false);
        AddOver(tile, place);
        return tip;
    }

    /// <summary>The line below the name may be as long as the tile is wide.</summary>
    static SceneObject AddMark(SceneObject tile, string icon) =>
        AddOver(tile, Kit.Icon(icon, MarkSize).Object.Placed(new Vector2(1, 0.5f), new Vector2(-MarkMargin, LevelWithName)));

    /// <summary>The groups of the tile leave the part where it is put.</summary>
    static SceneObject AddOver(SceneObject tile, SceneObject part)
    {
        part.Add(new LayoutElement { IgnoresLayout = true });
        tile.Add(part);
        return part;
    }
}
