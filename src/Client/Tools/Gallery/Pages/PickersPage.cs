namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Lists to choose a minion, a loadout and a look from.</summary>
static class PickersPage
{
    public static SceneObject Build()
    {
        var menu = new VyrnMenu { Owner = MenuSystem.Get(MenuSystem.LayerType.Primary) };
        var status = Kit.Note("Choose somebody.");
        var sent = MinionList.Create();
        var all = MinionList.Create();
        var nobody = MinionList.Create();
        var loadouts = LoadoutSelection.Create();
        var skins = SkinSelectionList.Create();
        var row = SkinSelectionListEntryGroup.Create(count: 4);
        var group = new ToggleGroup();
        row.Object.Add(group);
        row.OnInstantiated((isOn, toggle) => status.Text = isOn ? $"Hero {toggle.Index} steps forward." : "", group);
        row.RequestRefreshEntries = ShowHeroes;
        sent.OnMinionSelected = id => status.Text = $"Minion {id} packs its bag.";
        skins.OnSkinSelected = skin => status.Text = $"Skin {skin} is tried on.";
        var page = Kit.Halves(
            Kit.Panel(Kit.Heading("Who opens the chest?"), Kit.Divider(), sent, all, nobody, Kit.Spacer()),
            Kit.Panel(Kit.Heading("What to wear?"), Kit.Divider(), loadouts, skins.Object, row.Object, Kit.Spacer(), status));
        page.Add(new SceneObject("Menu", new RectTransform()) { menu });
        page.Add(new WhenStarted
        {
            Act = () =>
            {
                if (menu.NetMember is not { } member || member.GetActiveHero() is not { } hero) return;
                sent.SetData(GetMinions(12), menu, actioningChestResource: member.Chests.First());
                all.SetData(GetMinions(3), menu);
                nobody.SetData([], menu);
                loadouts.SetParentMenu(menu);
                loadouts.Refresh();
                row.RefreshCellView(dataIndex: 0);
                skins.SetData(DataManager<CharacterData>.Get(hero.CharacterId)!, member, -1);
            },
        });
        return page;
    }

    static void ShowHeroes(SimpleListItemToggle[] entries, int row)
    {
        foreach (var (place, entry) in entries.Index())
        {
            entry.Toggle.Index = row * entries.Length + place;
            var hero = DataManager<CharacterData>.Get(entry.Toggle.Index)!;
            entry.SetData(AssetAddressUtility.HeroSelectPortrait(hero.FileBase!), "", setSubLabelActive: false);
            entry.SetVisualTheme("", instant: true);
        }
    }

    /// <summary>From a beginner to one whom everybody knows.</summary>
    static IEnumerable<MinionDataProgress> GetMinions(int count) => DataManager<MinionData>.Inst!.AllData!.Take(count)
        .Select((minion, place) =>
            new MinionDataProgress(minion.Id, 1 + place * 8, place % (int)RarityType.Count, 1 + place, 0, isResting: false));
}
