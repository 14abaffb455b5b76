using System.Numerics;
using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Tooltips of every kind, side by side with the buttons that open them.</summary>
sealed class TrialTooltipsMenu : VyrnMenu
{
    readonly HelpTooltip[] panels = [.. Enumerable.Range(0, 6).Select(_ => HelpTooltip.Create())];
    readonly GameHelpTooltip game = GameHelpTooltip.Create();

    [Template("Gallery/Tooltips")]
    static SceneObject Build()
    {
        var menu = new TrialTooltipsMenu();
        var panels = menu.panels.Select(panel => panel.Object.Sized(width: 560)).Append(menu.game.Object.Sized(width: 560)).ToArray();
        return Kit.Screen(
            "Tooltips", menu,
            Kit.Scroll(
                [.. panels.Chunk(Engine.Current.Screen.Orientation == Orientation.Portrait ? 1 : 2).Select(row => Kit.Row(20, row))]).Object
                .Growing(),
            Kit.Row(
                Kit.Button("Coin", () => menu.Explain(place => new TooltipMenu.InitData(place, ResourceCache.TypeHash["Coin"]))),
                Kit.Button("Attribute", () => menu.Open(
                    Menu_AttributeTooltip, new AttributeTooltipMenu.AttributeInitData("Power", 3, 2, 1, 1, menu.Transform.Position))),
                Kit.Button("Options", () => menu.Open(Menu_QuickOptionsPopup, options))));
    }

    static readonly QuickOptionsPopupMenu.InitData options = new(
        "Old Pim", new("Write a letter", () => true), new("Visit the mill", () => true) { IconAddress = "SA_MenuIcons[castle]" },
        new("Challenge to a duel", null), new("Block", () => false) { ColorOverride = Palette.Bad })
    {
        SubTitle = "Level 18, asleep", BannerColorCode = "Element_00", TitleIconAddress = "SA_MenuIcons[friends]",
    };

    public override void LoadData(MenuData? menuData)
    {
        var member = NetMember!;
        var spell = member.NormalSpells[0].GetProgress(member.GetActiveHero()!.Level);
        var stats = member.GetActiveHeroStatsWith(spell);
        TooltipMenu.InitData[] subjects =
        [
            new(default, spell, stats),
            new(default, DataManager<ItemData>.Get(member.Items[0].ItemId)!, rarityIndex: 4, elementIndex: 2),
            new(default, DataManager<MinionData>.Get(member.Minions[0].MinionId)!, rarityIndex: 2),
            new(default, ResourceCache.TypeHash["Crown"]),
            new(default, "Without a picture", "Some things are best explained by nobody drawing them.", "", "", 0),
            new(default, "A very long name that somebody gave to a rather small spoon",
                string.Concat(Enumerable.Repeat("It goes on and on, like the evening. ", 9)), "SA_MenuIcons[lamp]", "", 5),
        ];
        for (var i = 0; i < panels.Length; i++) panels[i].Init(subjects[i].Describe());
        game.SetData(spell, stats, ownerProfession: -1, equipSlotIndex: 1);
        base.LoadData(menuData);
    }

    void Explain(Func<Vector3, TooltipMenu.InitData> describe) =>
        Open(Menu_Tooltip, describe(TooltipMenu.PositionOf(Transform, MenuSystem.Get(MenuSystem.LayerType.Popup)!)));

    void Open(string address, MenuData data) => MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, address, data);
}
