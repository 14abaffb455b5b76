using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Only the way back and the menu, for screens that want the whole window.</summary>
public sealed class SystemBarMenuCompact : SystemBarMenu
{
    static readonly Vector2 inset = new(40, -26);

    [Template(AssetAddressConstants.Menu_SystemBar_Compact)]
    static SceneObject Build()
    {
        var menu = new SystemBarMenuCompact();
        var back = Kit.IconButton("SA_MenuIcons[back]", menu.SendBackButtonEvent, SystemBarLook.ButtonSize);
        var pause = Kit.IconButton(
            "SA_MenuIcons[menu]", () => menu.SendMenuControllerEvent(MenuEvent_ShowPauseMenu), SystemBarLook.ButtonSize);
        return Kit.Menu(
            menu, back.Object.Placed(new Vector2(0, 1), inset), pause.Object.Placed(Vector2.One, inset * new Vector2(-1, 1)));
    }
}
