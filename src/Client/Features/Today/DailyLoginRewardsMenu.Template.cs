namespace Ostrevan.Client;

public sealed partial class DailyLoginRewardsMenu
{
    const float Width = 1640;

    [Template(AssetAddressConstants.Menu_DailyLoginRewards)]
    static SceneObject Build()
    {
        DailyLoginRewardsMenu menu = null!;
        var doors = DoorShelf.Create(day => menu.Doors.Doors[day].ExplainReward());
        var thanks = Kit.CallToAction("[LOGIN_WEEK_THANKS]", () => menu.OnCloseButton());
        menu = new DailyLoginRewardsMenu { Doors = doors, ThanksButton = thanks, InitialSelection = thanks.Rectangle };
        doors.Object.Add(new DoorHeight());
        return Kit.Popup("[LOGIN_WEEK_HEADER]", menu, Width, Kit.Text(
            "[LOGIN_WEEK_ABOUT]", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter).Object, doors.Object, Kit.Row(thanks));
    }

    /// <summary>Two rows of doors are higher than one.</summary>
    sealed class DoorHeight : WindowLayout
    {
        protected override void Arrange() => Object.Tall(IsNarrow ? 560 : 330);
    }
}
