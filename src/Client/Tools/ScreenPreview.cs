using Ostrevan.Adventure;

namespace Ostrevan.Client.Tools;

/// <summary>Opens one screen alone, as if its player had just come to it. Nothing answers what it asks of the server.</summary>
public static class ScreenPreview
{
    static bool IsMenu(Template template) => template.Prototype.GetComponent<VyrnMenu>() != null;

    /// <param name="member">Whose screen it is.</param>
    /// <param name="hub">What the home hub has on offer.</param>
    public static void Open(Template template, string address, Member member, AnchorRoomInfo hub)
    {
        var room = new AnchorRoomController();
        var host = new SceneObject("Preview") { new PlatformManager(), new LocalizationManager(), new AudioManager(), new ControllerManager(), room }.Awaken();
        SystemUtility.InitOnFirstRunGraphicsSettings();
        room.EnterRoom(new ClientRoom_Anchor(CreateClient(member), roomId: 1, joinData: null, Pack(hub)));
        ClientAssetManager.Inst?.Deinit();
        new ClientAssetManager().Init(room, forceInitAssetManager: true);
        DataManager<AdventureData>.Inst?.Deinit();
        new AdventureDataManager().Init(ClientAssetManager.Inst!);
        LocalizationManager.Inst!.Init(LocalizationManager.GetSupportedSystemLanguage());
        foreach (var root in WorldView.Build()) root.Awaken();
        foreach (var system in MainScene.BuildLayers())
        {
            system.OnRequestCurrentRoom = () => room;
            system.Object.Awaken();
        }
        MecUtility.DoActionWhenTrue(host, () => LocalizationManager.Inst.LocalizationLoaded, () =>
        {
            LocalizationManager.Inst.BeginUpdateLanguage();
            if (IsMenu(template)) MenuSystem.BeginPushChildMenu(LayerOf(template), address, SampleMenuData.Find(template));
            else template.Instantiate();
        });
    }

    /// <summary>Shows a place of the world as menus see it.</summary>
    public static void OpenPlace(string sceneName)
    {
        SystemUtility.InitOnFirstRunGraphicsSettings();
        foreach (var root in WorldView.Build()) root.Awaken();
        Engine.Current.Scenes.Load(sceneName, SceneLoadMode.Add);
    }

    static Client CreateClient(Member member) => new("ws://127.0.0.1", "", nameof(PlatformType.PC), null, null) { Member = member };

    static Blob Pack(AnchorRoomInfo hub)
    {
        var packed = Blob.Of(hub);
        packed.SetOffset(0);
        return packed;
    }

    static MenuSystem.LayerType LayerOf(Template template) => template.Prototype.GetComponent<VyrnMenu>() switch
    {
        SystemBarMenu => MenuSystem.LayerType.Utility,
        MessageDialog => MenuSystem.LayerType.Overlay,
        { MenuReplaceType: ReplaceType.PopOver } => MenuSystem.LayerType.Popup,
        _ => MenuSystem.LayerType.Primary,
    };
}
