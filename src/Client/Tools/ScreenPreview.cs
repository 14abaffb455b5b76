namespace Ostrevan.Client.Tools;

/// <summary>Opens one screen alone, as if its player had just come to it. Nothing answers what it asks of the server.</summary>
public static class ScreenPreview
{
    static readonly MenuSystem.LayerType[] lowestFirst =
    [
        MenuSystem.LayerType.Primary, MenuSystem.LayerType.Popup, MenuSystem.LayerType.Utility, MenuSystem.LayerType.Notification,
        MenuSystem.LayerType.Loading, MenuSystem.LayerType.Overlay,
    ];

    public static bool IsMenu(Template template) => template.Prototype.GetComponent<VyrnMenu>() != null;

    /// <param name="member">Whose screen it is.</param>
    public static void Open(Template template, string address, Member member)
    {
        var room = new PreviewRoom { Account = member };
        var host = new SceneObject("Preview") { new PlatformManager(), new LocalizationManager(), new AudioManager(), new ControllerManager(), room }.Awaken();
        ClientAssetManager.Inst?.Deinit();
        new ClientAssetManager().Init(room, forceInitAssetManager: true);
        LocalizationManager.Inst!.Init(LocalizationManager.GetSupportedSystemLanguage());
        foreach (var root in WorldView.Build()) root.Awaken();
        foreach (var (order, layer) in lowestFirst.Index())
            new SceneObject($"{layer}", new RectTransform())
            {
                new Canvas { Order = order * 1000 }, new MenuSystem { Layer = layer, OnRequestCurrentRoom = () => room },
            }.Awaken();
        MecUtility.DoActionWhenTrue(
            host, () => LocalizationManager.Inst.LocalizationLoaded, () => MenuSystem.BeginPushChildMenu(LayerOf(template), address));
    }

    static MenuSystem.LayerType LayerOf(Template template) => template.Prototype.GetComponent<VyrnMenu>() switch
    {
        SystemBarMenu => MenuSystem.LayerType.Utility,
        MessageDialog => MenuSystem.LayerType.Overlay,
        { MenuReplaceType: ReplaceType.PopOver } => MenuSystem.LayerType.Popup,
        _ => MenuSystem.LayerType.Primary,
    };

    sealed class PreviewRoom : RoomController
    {
        public required Member Account { get; init; }
        public override int RoomType => (int)Ostrevan.RoomType.Anchor;
        public override Member NetMember => Account;

        public override void EnterRoom(ReltorClientRoom clientRoom)
        {
        }

        public override TaskHandle PushBaseMenu() => default;
    }
}
