using TourneyType = Ostrevan.PvPTourneyData.TourneyType;

namespace Ostrevan.Client;

/// <summary>Here one looks for somebody to fight: at once, or in one of the tourneys.</summary>
public sealed class VersusMenu : EnvironmentMenu
{
    const float ShopHeight = 150, PortraitSize = 150, DuelShare = 0.8f;

    /// <summary>The last one seen of each type.</summary>
    readonly Dictionary<TourneyType, PvPTourneyData> tourneys = [];
    long firstEnd = long.MaxValue;

    public required MetroTile QuickBattle { get; init; }
    public required TWImage HeroPortrait { get; init; }
    public required MetroTile HonorShopTile { get; init; }
    public required TourneyButton[] TourneyButtons { get; init; }

    /// <summary>The next tourneys wait at home. Whoever only looks for a duel may go on past other midnights.</summary>
    public override bool AwaitsNewDay => NetMember?.GetDate() >= firstEnd;

    [Template(AssetAddressConstants.Menu_Versus)]
    static SceneObject Build()
    {
        VersusMenu menu = null!;
        var portrait = new Image { KeepsAspect = true, RaycastTarget = false };
        menu = new VersusMenu
        {
            MenuRoomRequest = (int)RoomType.Quests, HelpTutorialId = Tutorials.Id.VersusQuickBattle,
            HeroPortrait = new TWImage { Image = portrait },
            QuickBattle = PictureTile.Create(() => menu.ButtonQuickBattle(), DuelShare, isBelow: true, tile =>
            [
                Kit.Row(16, Kit.Column(8, Tell(tile)).Growing(),
                    Kit.CallToAction("[FIND_OPPONENT]", () => menu.ButtonQuickBattle()).Object),
            ]),
            HonorShopTile = PictureTile.Create(() => menu.ButtonOpenHonorStore(), TourneyButton.PictureShare, isBelow: false, Tell),
            TourneyButtons = [.. Enumerable.Range(0, (int)TourneyType.Count).Select(type =>
                TourneyButton.Create(() => menu.OpenTourney((TourneyType)type)))],
        };
        var picture = new SceneObject("Hero", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[ring]"), RaycastTarget = false }, menu.HeroPortrait,
            Kit.Stretched(portrait, PortraitSize * 0.16f),
        }.Sized(PortraitSize, PortraitSize).Placed(System.Numerics.Vector2.One, new System.Numerics.Vector2(-24, -24));
        picture.Add(new LayoutElement { IgnoresLayout = true });
        menu.QuickBattle.Object.Add(picture);
        return Kit.PanelScreen(menu, Kit.Column(18, menu.QuickBattle.Object.Growing(), menu.HonorShopTile.Object.Tall(ShopHeight)),
            Kit.Column(18, [.. menu.TourneyButtons.Select(button => button.Object.Growing())]));
    }

    static SceneObject[] Tell(MetroTile tile) => [tile.TitleText!.Object, tile.SubTitleText!.Object];

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    public void RefreshData()
    {
        var member = NetMember!;
        var hero = member.GetActiveHero()!;
        var character = DataManager<CharacterData>.Get(hero.CharacterId)!;
        QuickBattle.SetBackgroundImage("SA_Battles[tab_versus_small]");
        QuickBattle.SetText("[QUICKBATTLE_NAME]", "[QUICKBATTLE_HELP]");
        HeroPortrait.SetImageAddress(AssetAddressUtility.HeroPortrait(character.FileBase, hero.SkinId));
        HonorShopTile.SetBackgroundImage(AssetAddressUtility.DungeonBackground(character.EnvironmentId));
        HonorShopTile.SetText("[SHOP_CATEGORY_MINOR_HONOR_HEADER]", "[SHOP_CATEGORY_MINOR_HONOR_DESC]");
        foreach (var tourney in Owner?.GetCurrentRoomController<QuestsRoomController>()?.QuestsRoom?.NetRoomInfo?.ActiveTourneys ?? [])
            tourneys[tourney.Type] = tourney;
        firstEnd = tourneys.Values.Select(tourney => tourney.EndDate).DefaultIfEmpty(long.MaxValue).Min();
        foreach (var (type, button) in TourneyButtons.Index())
        {
            // Before the first tourney there are duels already.
            button.Object.SetActive(tourneys.TryGetValue((TourneyType)type, out var tourney));
            if (tourney == null) continue;
            button.SetData(member, tourney, member.GetTourneyProgress(tourney.TourneyId));
        }
    }

    public void ButtonQuickBattle() => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VersusPlayer, roomContext: ClientRoom_PvPQuickBattle.CONTEXT_QUICK_BATTLE);

    public void ButtonOpenHonorStore()
    {
        if (!InputBlocked) ShopItemListMenu.PushWithCategory(Owner, ShopMinorCategory.Honor, [ShopMinorCategory.Honor], popOver: true);
    }

    /// <summary>Who has not joined it reads first what it is about.</summary>
    public void OpenTourney(TourneyType type)
    {
        if (!tourneys.TryGetValue(type, out var tourney)) Debug.Log($"No active {type} Tourney");
        else if (NetMember!.TryGetTourneyProgress(tourney.TourneyId, out _))
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_TourneySummary,
                new VersusTourneyMenu.InitData(tourney), roomContext: $"{type}");
        else if (tourney.EndDate <= NetMember.GetDate()) MessageDialog.ShowError("[ERROR_EVENT_HAS_FINISHED]");
        else
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_JoinTourney,
                new JoinTourneyMenu.InitData(tourney, RefreshData));
    }
}
