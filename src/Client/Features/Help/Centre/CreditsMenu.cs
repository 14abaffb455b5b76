using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A long text that moves by itself and closes at its end, unless it stands still. The player can pull it.</summary>
public sealed class CreditsMenu : VyrnMenu
{
    const float Width = 1100, Height = 720, EndMargin = 40;

    readonly string address;
    /// <summary>Lets the last line leave the window.</summary>
    readonly LayoutElement end = new();
    float delayCounter;
    bool isClosing;

    CreditsMenu(string address) => this.address = address;

    public Label CreditsText { get; } = Kit.Text("", alignment: Anchor.UpperCenter);
    public ScrollView ScrollingRect { get; private set; } = null!;
    public CreditsText? Credits { get; private set; }

    [Template("PF_Menu_Credits")]
    static SceneObject Build() => Build("[SUPPORT_CREDITS]", AssetAddressConstants.CreditsAddress);

    [Template("PF_Menu_Licenses")]
    static SceneObject BuildLicenses() => Build("[SUPPORT_LICENSES]", "GameData/Licenses.txt");

    static SceneObject Build(string title, string address)
    {
        var menu = new CreditsMenu(address);
        menu.ScrollingRect = Kit.Scroll(menu.CreditsText, new SceneObject("End", new RectTransform()) { menu.end });
        return Kit.Popup(title, menu, Width, menu.ScrollingRect.Object.Tall(Height));
    }

    public override void LoadData(MenuData? menuData) => ClientAssetManager.Inst.BeginLoadTextAsset(address, file =>
    {
        Credits = new CreditsText(file);
        (CreditsText.Text, delayCounter) = (Credits.Text, Credits.ScrollDelaySeconds);
        ClientAssetManager.Inst.UnloadLoadedAsset(address);
        base.LoadData(menuData);
    });

    protected override void OnUpdate()
    {
        if (isClosing || Credits is not { YSpeed: > 0 } credits) return;
        end.PreferredHeight = ScrollingRect.Rectangle!.Height + EndMargin;
        if (ScrollingRect.IsDragged) delayCounter = credits.ScrollDelaySeconds / 2;
        else if (delayCounter > 0) delayCounter -= Engine.Clock.Delta;
        else if (ScrollingRect.Offset.Y < ScrollingRect.Overflow.Y)
            ScrollingRect.Offset += new Vector2(0, Engine.Clock.Delta * credits.YSpeed);
        else
        {
            isClosing = true;
            CloseMenu();
        }
    }
}
