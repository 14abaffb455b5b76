using System.Numerics;

namespace Ostrevan.Client;

public partial class HowToPagedMenu
{
    const float Width = 900, TextHeight = 178, IconSize = 130;

    /// <summary>For each lesson a title, and pages with the names of their texts and a picture. The first fight has one page, for it
    /// teaches the rest while it is fought.</summary>
    static readonly Dictionary<Tutorials.Id, (string Title, (string Text, Func<SceneObject> Picture)[] Pages)> lessons = new()
    {
        [Tutorials.Id.BasicBattle] = ("[GUIDE_BASICBATTLE_TITLE]", [match]),
        [Tutorials.Id.BasicSpells] = ("[GUIDE_BASICSPELLS_TITLE]", [mana, casting]),
        [Tutorials.Id.AdvancedBattle] = ("[GUIDE_ADVANCEDBATTLE_TITLE]", [bigGems, lines]),
        [Tutorials.Id.ElementalDamage] = ("[GUIDE_ELEMENTALDAMAGE_TITLE]", [elements, affinities]),
        [Tutorials.Id.CombinedBattle] = ("[GUIDE_COMBINEDBATTLE_TITLE]", [match, skulls, shields, mana, casting, bigGems, lines]),
        [Tutorials.Id.Inventory] = ("[GUIDE_INVENTORY_TITLE]", [slots, arrows, favourites]),
        [Tutorials.Id.Gear] = ("[GUIDE_GEAR_TITLE]", [levels, sets]),
        [Tutorials.Id.FollowersBasics] = ("[GUIDE_FOLLOWERSBASICS_TITLE]", [work, trades]),
        [Tutorials.Id.Hunts] = ("[GUIDE_HUNTS_TITLE]", [hunt, huntersChest]),
        [Tutorials.Id.QuestPass] = ("[GUIDE_QUESTPASS_TITLE]", [horns, courses]),
        [Tutorials.Id.VersusQuickBattle] = ("[GUIDE_VERSUSQUICKBATTLE_TITLE]", [rivals, seconds]),
        [Tutorials.Id.MerchantVault] = ("[GUIDE_MERCHANTVAULT_TITLE]", [saving, buyingOut]),
    };

    static (string, Func<SceneObject>) eventFights =>
        ("LIVEEVENT_FIGHTS", Icons("SA_MenuIcons[battle]", "SA_MenuIcons[worn]", "SA_MenuIcons[undo]"));
    static (string, Func<SceneObject>) eventRewards =>
        ("LIVEEVENT_REWARDS", Icons("SA_MenuIcons[star]", "SA_MenuIcons[chest]", "SA_MenuIcons[letter]"));
    static (string, Func<SceneObject>) eventRanks => ("LIVEEVENT_RANKS", Icons("SA_MenuIcons[rows]", "SA_Resources[gem]"));
    static (string, Func<SceneObject>) match => ("BATTLE_MATCH", static () => GemPicture.BuildSwap(2, "spIlf", "fIpId", "ldfsp"));
    static (string, Func<SceneObject>) skulls => ("BATTLE_SKULLS", Gems("lpfid", "fSSSi", "idlpf"));
    static (string, Func<SceneObject>) shields => ("BATTLE_SHIELDS", Gems("SSS", "FFF"));
    static (string, Func<SceneObject>) mana => ("SPELLS_MANA", Gems("lsidp", "dPPPf", "fidls"));
    static (string, Func<SceneObject>) casting => ("SPELLS_CAST", Gems("IPFLD"));
    static (string, Func<SceneObject>) bigGems => ("BATTLE_BIGGEMS", Gems("pisld", "LLLLi", "dfpsf"));
    static (string, Func<SceneObject>) lines => ("BATTLE_LINES", Gems("dfDls", "FFFFF", "plDsi"));
    static (string, Func<SceneObject>) elements => ("ELEMENTS_WHEEL", Gems("I>F>P>I", "L>D>L"));
    static (string, Func<SceneObject>) affinities => ("ELEMENTS_SIGN", Gems("IPFLD"));
    static (string, Func<SceneObject>) slots =>
        ("INVENTORY_SLOTS", Icons("SA_Gear[icon_helm]", "SA_Gear[icon_chestpiece]", "SA_Gear[icon_boots]"));
    static (string, Func<SceneObject>) arrows => ("INVENTORY_ARROWS", Icons("SA_Gear[icon_weapon]", "SA_Gear[notify_better]"));
    static (string, Func<SceneObject>) favourites =>
        ("INVENTORY_FAVOURITES", Icons("SA_Gear[collectable_locked]", "SA_Gear[gear_upgrade]", "SA_MenuIcons[hammer]"));
    static (string, Func<SceneObject>) levels => ("GEAR_LEVELS", Icons("SA_Gear[icon_weapon]", "SA_Gear[gear_upgrade]"));
    static (string, Func<SceneObject>) sets =>
        ("GEAR_SETS", Icons("SA_Gear[icon_helm]", "SA_Gear[icon_gloves]", "SA_Gear[icon_pants]", "SA_Gear[icon_belt]"));
    static (string, Func<SceneObject>) work =>
        ("FOLLOWERS_WORK", Icons("SA_MenuIcons[hourglass]", "SA_Resources[coin]"));
    static (string, Func<SceneObject>) trades =>
        ("FOLLOWERS_TRADES", Icons("SA_MenuIcons[hammer]", "SA_MenuIcons[tag]", "SA_MenuIcons[search]"));
    static (string, Func<SceneObject>) hunt =>
        ("HUNTS_TRAIL", Icons("SA_MenuIcons[battle]", "SA_MenuIcons[battle]", "SA_MenuIcons[battle]"));
    static (string, Func<SceneObject>) huntersChest => ("HUNTS_CHEST", Icons("SA_Resources[chestregular02]"));
    static (string, Func<SceneObject>) saving =>
        ("VAULT_SAVING", Icons("SA_MenuIcons[battle]", "SA_Resources[gem]", "SA_MerchantVault[battle_reward]"));
    static (string, Func<SceneObject>) buyingOut =>
        ("VAULT_BUYING", Icons("SA_MerchantVault[vault_offer]", "SA_MenuIcons[hourglass]", "SA_Resources[crown]"));
    static (string, Func<SceneObject>) rivals => ("DUEL_RIVALS",
        Icons("SA_PvPMenu[battle_attack]", "SA_PvPMenu[battle_victory]", "SA_PvPMenu[trophy_open]"));
    static (string, Func<SceneObject>) seconds => ("DUEL_MINIONS", Icons("SA_PvPMenu[empty_minion]", "SA_Resources[spell]"));
    static (string, Func<SceneObject>) days => ("VIP_DAYS", Icons("SA_Resources[gem]", "SA_Resources[chestkey2]", "SA_MenuIcons[lamp]"));
    static (string, Func<SceneObject>) ranks =>
        ("VIP_RANKS", Icons("SA_Shop[vip_shield0]", "SA_Shop[vip_shield2]", "SA_Shop[vip_shield4]"));

    static (string, Func<SceneObject>) horns => ("QUESTPASS_HORNS", Icons("SA_MenuIcons[battle]", "SA_Resources[horns]"));
    static (string, Func<SceneObject>) courses => ("QUESTPASS_COURSES",
        Icons("SA_BattlePass[icon_battlepass_00]", "SA_BattlePass[icon_battlepass_01]", "SA_BattlePass[icon_battlepass_02]"));

    static Func<SceneObject> Gems(params string[] rows) => () => GemPicture.Build(rows);
    static Func<SceneObject> Icons(params string[] icons) => () =>
        Kit.Inset(Kit.Row(24, [.. icons.Select(static icon => Kit.Icon(icon, IconSize).Object)]));

    public static void Register(TemplateSource templates)
    {
        foreach (var (id, lesson) in lessons)
            templates.Register(AssetAddressUtility.HowToPlayMenu(id), () => Build(lesson.Title, lesson.Pages, id));
        foreach (var type in LiveEventRules.Types.Where(type => LiveEventRules.Of[type].IsPlayed))
            templates.Register(AssetAddressUtility.LiveEventHowToPlay(type), () => Build("[GUIDE_LIVEEVENT_TITLE]",
                LiveEventRules.Of[type].RankedReward == null ? [eventFights, eventRewards] : [eventFights, eventRewards, eventRanks]));
        templates.Register(AssetAddressConstants.Menu_VIPInfo, static () => Build("[VIP_PASS_HEADER]", [days, ranks]));
    }

    static SceneObject Build(
        string title, (string Text, Func<SceneObject> Picture)[] content, Tutorials.Id lesson = Tutorials.Id.Invalid)
    {
        var pictures = content.Select(static page => page.Picture()).ToArray();
        var pageHeight = TextHeight + pictures.Max(static picture => LayoutWishes.Preferred((RectTransform)picture.Transform, axis: 1));
        var pages = content.Zip(pictures, static (page, picture) => HowToTransitionPage.Create(page.Text, picture)).ToArray();
        var group = new ToggleGroup();
        var menu = new HowToPagedMenu
        {
            Lesson = lesson, TutorialPages = pages, PageToggles = [.. pages.Select(_ => Kit.RadioButton("", group))],
        };
        foreach (var (i, toggle) in menu.PageToggles.Index()) toggle.SwitchedOn = () => menu.BeginShowPage(i);
        var cycle = menu.PageNavigationCycle;
        cycle.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, 60);
        cycle.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, 60);
        cycle.OnValueChanged += index => menu.BeginShowPage(index);
        var navigation = Kit.Row(10, [cycle.ButtonDecrease.Object, .. menu.PageToggles.Select(static toggle => toggle.Object.Sized(48, 48)),
            cycle.ButtonIncrease.Object]);
        foreach (var part in (Component[])[cycle, group, menu.NavigationCanvasController, menu.NavigationCanvasController.CanvasGroup!])
            navigation.Add(part);
        var goOn = Kit.CallToAction("[CONTINUE]", menu.ButtonContinue);
        menu.InitialSelection = goOn.Rectangle;
        return Kit.Popup(
            title, menu, Width, new SceneObject("Pages",
                new RectTransform()) { new ClipMask(), pages.Select(static page => page.Object) }.Sized(height: pageHeight),
            navigation, Kit.Row(goOn, PlaceAside(menu.SkipButton, side: 0), PlaceAside(menu.MoreDetailsButton, side: 1)));
    }

    /// <summary>It comes and goes, and the button in the middle stays where it is.</summary>
    /// <param name="side">0 left, 1 right.</param>
    static SceneObject PlaceAside(Button button, float side)
    {
        var place = button.Object.Placed(new Vector2(side, 0.5f));
        place.Add(new LayoutElement { IgnoresLayout = true, LayoutPriority = 2 });
        place.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        return place;
    }
}
