using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Small things for screens that tell the same in another way: a day's reward, a recipe, an enemy's spell, a quest, a tab of the
/// hub.</summary>
static class OddsPage
{
    const int Spell = SpellData.BASE_SPELL_ID + 3;

    public static SceneObject Build() => Kit.Halves(
        Kit.Panel(
            Kit.Heading("Rewards"), Kit.Divider(),
            Kit.Row(14, CreateDay("Coin", 300, isToday: false), CreateDay("Gem", 20, isToday: true), CreateCrowns(), CreatePassTile()),
            CreateRecipe(), CreateLine(), CreateGear(), Kit.Spacer()),
        Kit.Panel(
            Kit.Heading("People"), Kit.Divider(), CreateSpell(), CreateStat(), CreateQuest(), Kit.Row(20, CreateTab(), CreateFollower()),
            Kit.Spacer()));

    static SceneObject CreateDay(string resource, int amount, bool isToday)
    {
        var icon = TWResourceIcon.Create();
        var light = Kit.Stretched(Kit.Ornament("focus"));
        var shade = Kit.Stretched(new Image { Color = Palette.Shade, RaycastTarget = false });
        var day = new HighlightResourceIcon { Icon = icon, HighlightObject = light.Object, FadeObject = shade.Object };
        return new SceneObject("Day", new RectTransform())
        {
            day, Kit.Stretched(icon).Object, shade.Object, light.Object,
            new WhenStarted
            {
                Act = () =>
                {
                    day.SetData([new ChangeIntAdd(resource, amount)]);
                    day.SetActive(isToday, highlight: isToday);
                },
            },
        }.Sized(110, 110);
    }

    static SceneObject CreateCrowns()
    {
        var color = Kit.Stretched(new Image { RaycastTarget = false });
        var item = SimpleListItem.OnTile(
            new SimpleListItemSystemBarCurrency { Icon = TWResourceIcon.Create(), BackgroundColorPanel = color });
        color.Object.Transform.SetParent(item.Transform, keepWorldPlacement: false);
        color.Object.Transform.SiblingIndex = 0;
        return Fill(item, () => item.SetData(ResourceCache.TypeHash["Crown"], "[CROWN_NAME_PLURAL]"));
    }

    static SceneObject CreatePassTile()
    {
        var item = SimpleListItem.OnTile(new SimpleListItemBattlePass
        {
            Icon = TWResourceIcon.Create(), ConditionalFormats = [new("Gem", "[+N_BONUS!]")],
        });
        return Fill(item, () => item.SetData(new ChangeIntAdd("Gem", 40)));
    }

    static SceneObject CreateRecipe()
    {
        var recipe = new SimpleRecipeDisplay { NameLabel = Kit.Heading(""), CostLabel = Kit.Text(""), RewardList = ResourceList.Create() };
        var row = Kit.Column(6, recipe.NameLabel, recipe.CostLabel, recipe.RewardList);
        row.Add(recipe);
        return Fill(recipe, () => recipe.SetData(
            new ResourceRecipe("food_name", [], [new ChangeIntRemove("Coin", -80), new ChangeIntAdd("Food", 5)])));
    }

    static SceneObject CreateLine()
    {
        var line = new SimpleListItemText { Label = Kit.Note("") };
        var row = Kit.Row(0, line.Label);
        row.Add(line);
        return Fill(line, () => line.SetText("[SHOP_CATEGORY_MINOR_DAILYDEALS_HEADER]"));
    }

    static SceneObject CreateGear()
    {
        CollectableCellView cell = null!;
        var button = VaultCollectableButton.CreateTile(() => cell.OnClickedEvent());
        cell = new CollectableCellView { GearItem = button };
        var place = new SceneObject("Gear", new RectTransform()) { cell, button.Object }.Sized(120, 120);
        return Kit.Row(0, Fill(cell, () => cell.SetData(
            new ItemDataProgress(ItemData.BASE_ITEM_ID, 12, ElementType.Fire, RarityType.Epic, false, null) { Id = 1 },
            member: null, showLoadoutMode: false), place));
    }

    static SceneObject CreateSpell()
    {
        var spell = new MonsterSpellDetails
        {
            SpellIcon = Kit.Icon("SA_MenuIcons[search]", 72), SpellNameText = Kit.Text("", bold: true), SpellDescriptionText = Kit.Note(""),
        };
        var row = Kit.Row(16, spell.SpellIcon, Kit.Column(2, spell.SpellNameText, spell.SpellDescriptionText));
        row.Add(spell);
        return Fill(spell, () => spell.SetSpell(DataManager<SpellData>.Get(Spell)!, loadIcon: true));
    }

    static SceneObject CreateStat()
    {
        var stat = new FollowerStatLine { Text = Kit.Text("") };
        var row = Kit.Row(0, stat.Text);
        row.Add(stat);
        return Fill(stat, () => stat.SetData(new CharacterSimpleDisplayStatData("12", "Spoons a day", "+2")));
    }

    static SceneObject CreateQuest()
    {
        TWImage Picture() => new() { Image = Kit.Icon("SA_MenuIcons[search]", 90) };
        var quest = new PanelQuestNode
        {
            CharacterPortrait = Picture(), RegionIcon = Picture(), EnemyPortrait = Picture(), EnemyBackground = Picture(),
            ContinueButton = TWButton.On(Kit.Button("")),
        };
        TWImage[] pictures = [quest.CharacterPortrait, quest.RegionIcon, quest.EnemyBackground, quest.EnemyPortrait];
        var row = Kit.Row(12, [.. pictures.Select(picture => picture.Image!.Object), quest.ContinueButton.Object]);
        row.Add(quest);
        foreach (var picture in pictures) row.Add(picture);
        return Fill(quest, () =>
        {
            quest.SetCharacterPortrait(CharacterData.BASE_PLAYER_CHARACTER_ID);
            quest.SetEnemyPortrait(DataManager<BattleData>.Get(BattleData.BASE_BATTLE_ID));
            quest.SetChapterIcon(1);
            quest.SetButtonText("[CONTINUE]");
        });
    }

    static SceneObject CreateTab()
    {
        var on = Kit.Stretched(Kit.Ornament("tab_on"));
        var off = Kit.Stretched(Kit.Ornament("tab"));
        var toggle = new VyrnToggle();
        var tab = new AnchorTabButton { Toggle = toggle, OnParent = on.Rectangle!, OffParent = off.Rectangle! };
        toggle.ValueChanged = tab.OnToggled;
        var body = Kit.Pressable("Tab", toggle, "tab", off.Object, on.Object,
            Kit.Stretched(Kit.Text("Gear", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter)).Object).Sized(160, 76);
        body.Add(tab);
        return body;
    }

    static SceneObject CreateFollower()
    {
        var picture = new TWImage { Image = Kit.Icon("SA_MenuIcons[search]", 70) };
        var press = Kit.NewButton();
        var name = Kit.Text("", bold: true);
        var tile = Kit.Pressable("Follower", press, "panel", Kit.Row(10, picture.Image!, name).Within(new(0.04f, 0.1f), new(0.96f, 0.9f)));
        var follower = new AnchorFollowerButton
        {
            FollowerImage = picture, FollowerLabel = name, NotificationIcon = MenuNotificationIcon.OnCorner(tile),
        };
        press.Clicked = follower.ButtonOnSelected;
        tile.Add(picture);
        tile.Add(follower);
        return Fill(follower, () =>
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.GetCurrentRoomController()?.NetMember is { } member)
                follower.SetData("Farmer", member, [], out _, () => name.Text += "!");
        }, tile.Sized(320, 96));
    }

    static SceneObject Fill(Component part, Action fill, SceneObject? whole = null)
    {
        part.Object.Add(new WhenStarted { Act = fill });
        return whole ?? part.Object;
    }
}
