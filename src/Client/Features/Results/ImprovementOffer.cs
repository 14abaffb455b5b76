namespace Ostrevan.Client;

/// <summary>For who has lost: the best thing that lies unused, and a press that puts it on. Then comes the next best, and after all of them
/// what can be improved.</summary>
sealed class ImprovementOffer : RequestListener
{
    const float IconSize = 84, ButtonWidth = 210;

    readonly TWResourceIcon icon = TWResourceIcon.Create(IconSize);
    readonly Label reason = Kit.Note("");
    readonly Label title = Kit.Text("", FontSizes.Heading, bold: true);
    readonly TWButton wear = TWButton.On(Kit.CallToAction("", null));

    Button wayOn = null!;
    VyrnMenu? menu;
    ICollectable? best;

    /// <summary>Raised whenever there is something else to offer, or nothing more.</summary>
    public Action? Changed { get; set; }
    /// <summary>The battle was one of a tourney that asks for certain things to be worn.</summary>
    public bool KeepsDress { get; set; }

    /// <param name="wayOn">Comes after all that is offered.</param>
    public SceneObject Build(Button wayOn)
    {
        this.wayOn = wayOn;
        wear.Button!.Clicked = Wear;
        var about = Kit.Column(2, reason, title);
        var offer = Kit.Row(20, icon.Object, about.Growing(), wear.Object.Sized(ButtonWidth));
        offer.Add(this);
        offer.SetActive(false);
        return offer;
    }

    /// <param name="menu">On which it stands.</param>
    public void Show(VyrnMenu menu)
    {
        this.menu = menu;
        best = menu.NetMember is { } member ? Find(member) : null;
        Object.SetActive(best != null);
        if (best != null)
        {
            var isWorn = BetterGear.IsWorn(best, menu.NetMember!);
            icon.SetCollectableIcon(best);
            reason.SetLocalizedText(isWorn ? "[UPGRADE_NOW]" : "[WOULD_HELP]");
            title.SetLocalizedText(best.GetName());
            wear.SetText(isWorn ? "[UPGRADE_HEADER]" : CollectableKind.Of(best).EquipText);
        }
        menu.ShowNextStep(wear.Button!, wayOn, isFirstDue: best != null);
        Changed?.Invoke();
    }

    /// <summary>What is improved may take on an element, with which the hero is no longer dressed for the tourney.</summary>
    ICollectable? Find(Member member) =>
        BetterGear.FindBest(member, KeepsDress) ?? (KeepsDress ? null : BetterGear.FindImprovable(member));

    void Wear()
    {
        if (menu is not { InputBlocked: false, NetMember: { } member } || best is not { ResourceId: var id }) return;
        if (BetterGear.IsWorn(best, member))
        {
            BetterGear.Improve(best, menu, icon.Rectangle);
            return;
        }
        if (BetterGear.FindSlot(best, member) is not { } slot) return;
        var isSpell = best.IsSpell();
        menu.Ask((ClientRoom room) => isSpell ? Wardrobe.EquipSpell(room, id, slot) : Wardrobe.EquipItem(room, id, (EquipSlotType)slot));
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (menu != null && sync.Is(Requests.EquipItem, Requests.EquipSpell)) Show(menu);
    }
}
