namespace Ostrevan.Client;

/// <summary>Old and new side by side. One of them stays, and nobody gets away without a choice.</summary>
public sealed class ReforgeConfirmationMenu : VyrnMenu
{
    const float Width = 1500, SmithHeight = 110, FadeOutSeconds = 0.5f;

    readonly TWImage smith = new();

    long itemId;
    MenuMessage<(long Item, bool TakesNew)> answer = null!;
    TaskHandle closing;

    public required PanelCollectableData CurrentProgressPanel { get; init; }
    public required PanelCollectableData ReforgedProgressPanel { get; init; }

    public override bool InputBlocked => base.InputBlocked || closing.IsRunning;

    [Template(AssetAddressConstants.Menu_ReforgeComplete)]
    static SceneObject Build()
    {
        ReforgeConfirmationMenu menu = null!;
        var current = PanelItemData.Create(PanelParts.None);
        var reforged = PanelItemData.Create(PanelParts.None);
        menu = new ReforgeConfirmationMenu
        {
            CurrentProgressPanel = current, ReforgedProgressPanel = reforged, BlockControllerBackButton = true,
        };
        var question = Kit.Text("[REFORGE_CHOOSE_HEADER]", FontSizes.Title, Palette.Ink, bold: true);
        return Kit.Popup("", menu, Width, Kit.Spokesman(menu.smith, SmithHeight, question), Kit.Halves(
            Kit.Column(14, current.Object.Growing(), Kit.Row(Kit.Button("[REFORGE_KEEP_OLD]", () => menu.Answer(takesNew: false)))),
            Kit.Column(14, reforged.Object.Growing(), Kit.Row(Kit.CallToAction("[REFORGE_TAKE_NEW]", () => menu.Answer(takesNew: true))))));
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        var item = member.Items.Last();
        return new InitData(
            "Weaponsmith", item.ResourceId, item.GetProgress(0, disableItemAbilities: false), MenuMessages.ConfirmAttributes);
    }

    /// <exception cref="InvalidOperationException">The account no longer has the item.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (itemId, answer) = (data.ItemResourceId, data.Answer);
        smith.SetImageAddress(AssetAddressUtility.ConversationPortrait(data.Smith));
        var item = NetMember!.GetItem(itemId)
            ?? throw new InvalidOperationException($"{itemId} does not exist for member {NetMember.MemberId}");
        var heroLevel = NetMember.GetActiveHero()!.Level;
        var current = item.GetProgress(heroLevel, disableItemAbilities: false);
        var reforged = data.ReforgedProgress.InHandsOf(heroLevel);
        var stats = NetMember.GetActiveHeroStatsWith(reforged);
        foreach (var (panel, shown, other) in new[]
        {
            (CurrentProgressPanel, current, reforged), (ReforgedProgressPanel, reforged, current),
        })
        {
            panel.Init(this, NetMember);
            panel.SetData(shown, other, stats, autoHideIfNull: true, showLoadoutIcon: false);
        }
        base.LoadData(menuData);
    }

    /// <summary>"Back" is no answer.</summary>
    public override bool OnControllerEvent(string message, object? data) =>
        message == ControllerEvent_Back || base.OnControllerEvent(message, data);

    public void Answer(bool takesNew)
    {
        if (InputBlocked) return;
        Send(answer, (itemId, takesNew));
        var refused = takesNew ? CurrentProgressPanel : ReforgedProgressPanel;
        closing = Engine.Tasks.Start(DissolveAndCloseAsync(refused.Object), under: Object);
    }

    IEnumerator<Wait> DissolveAndCloseAsync(SceneObject refused)
    {
        yield return Wait.For(refused.AddComponent(new DissolveMenuTransition
        {
            MenuDissolve = refused.AddComponent(new GroupEffect()), Duration = FadeOutSeconds,
        }).BeginTransition());
        CloseMenu();
    }

    /// <param name="smith">The role of who has done it.</param>
    /// <param name="reforgedProgress">The item as it would be.</param>
    /// <param name="answer">Tells the room which of the two it shall be.</param>
    public sealed class InitData(
        string smith, long itemResourceId, ItemDataProgress reforgedProgress, MenuMessage<(long Item, bool TakesNew)> answer) : MenuData
    {
        static readonly string[] smiths = [Constants.Followers.Armorer, Constants.Followers.Artisan, Constants.Followers.Weaponsmith];

        /// <summary>For what was paid for on another visit, and not chosen.</summary>
        public static InitData? Find(Member member)
        {
            foreach (var item in member.Items)
            {
                var attributes = item.GetDrawnAttributes();
                var element = item.GetDrawnElement();
                if (attributes.Length == 0 && element < 0) continue;
                var type = item.GetBaseData<ItemData>()!.Type;
                var smith = smiths.First(
                    smith => GameVariables.GetFollowerCraftingGearTypes(ResourceCache.TypeHash[smith]).Contains(type));
                return attributes.Length > 0
                    ? new(smith, item.ResourceId, item.GetReforged(attributes, item.Element), MenuMessages.ConfirmAttributes)
                    : new(smith, item.ResourceId, item.GetReforged(item.GetAttributes(), element), MenuMessages.ConfirmElement);
            }
            return null;
        }

        public string Smith { get; } = smith;
        public long ItemResourceId { get; } = itemResourceId;
        public ItemDataProgress ReforgedProgress { get; } = reforgedProgress;
        public MenuMessage<(long Item, bool TakesNew)> Answer { get; } = answer;
    }
}
