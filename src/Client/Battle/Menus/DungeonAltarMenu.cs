namespace Ostrevan.Client;

/// <summary>Powers on offer between two enemies of a dungeon. One of them must be taken.</summary>
public sealed class DungeonAltarMenu : VyrnMenu
{
    readonly SceneObject options = Kit.Column(16);
    Action<DungeonAltarType>? onChosen;

    [Template("PuzzleGame/PF_Menu_DungeonAltar")]
    static SceneObject Build()
    {
        var menu = new DungeonAltarMenu { BlockControllerBackButton = true };
        return Kit.Popup("[ALTAR_HEADER]", menu, menu.options);
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        onChosen = data.OptionChoosenCallback;
        foreach (var altar in data.AltarOptions)
        {
            var option = CreateOption(altar, data.DungeonLevel).Awaken();
            option.Transform.SetParent(options.Transform, keepWorldPlacement: false);
        }
        base.LoadData(menuData);
    }

    /// <summary>The battle would wait for ever.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        message == ControllerEvent_Back || base.OnControllerEvent(message, data);

    SceneObject CreateOption(DungeonAltarType altar, int level)
    {
        var (name, about) = (Kit.Text("", bold: true), Kit.Note(""));
        name.SetLocalizedText(LocalizationCodesUtility.GetDungeonAltarHeader(altar));
        about.SetLocalizedText(LocalizationCodesUtility.GetDungeonAltarDescription(altar), GameVariables.GetDungeonAltarBoostAmount(altar, level));
        return Kit.Tile(AssetAddressUtility.DungeonAltarImage(altar), name, about, () => Choose(altar)).Object;
    }

    public void Choose(DungeonAltarType altar)
    {
        var answer = onChosen;
        onChosen = null;
        if (answer == null) return;
        answer(altar);
        CloseMenu();
    }

    public sealed class InitData(DungeonAltarType[] altarOptions, int dungeonLevel, Action<DungeonAltarType> optionChoosenCallback) : MenuData
    {
        public DungeonAltarType[] AltarOptions { get; } = altarOptions;
        public int DungeonLevel { get; } = dungeonLevel;
        public Action<DungeonAltarType> OptionChoosenCallback { get; } = optionChoosenCallback;
    }
}
