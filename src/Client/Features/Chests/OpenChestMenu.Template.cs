namespace Ostrevan.Client;

public partial class OpenChestMenu
{
    [Template(AssetAddressConstants.Menu_OpenChest)]
    static SceneObject Build()
    {
        var menu = new OpenChestMenu { SystemBarMode = SystemBarModeType.None, Stage = new RawImage { RaycastTarget = false } };
        var hurry = new VyrnButton { Clicked = menu.ButtonSkip, IgnoreBlockedInput = true };
        return Kit.Menu(
            menu, new SceneObject("Blocker", new RectTransform().Stretch()) { new Image { Color = Palette.Night }, hurry },
            new SceneObject("Stage", new RectTransform().Stretch()) { menu.Stage });
    }

    [Sample]
    static MenuData Sample(Member member) => new OpenChestData(
        ResourceCache.TypeHash["ChestRegular"], 3, Samples.ContentsOfChest(member), "", Tutorials.StepId.Invalid, isFromRewardsList: false,
        onRewardListCloseOverride: null);
}
