namespace Ostrevan.Client;

/// <summary>For who has lost: the best thing that lies unused, and a press that puts it on. Then comes the next best.</summary>
sealed class ImprovementOffer : RequestListener
{
    const float IconSize = 84, ButtonWidth = 210;

    readonly TWResourceIcon icon = TWResourceIcon.Create(IconSize);
    readonly Label title = Kit.Text("", FontSizes.Heading, bold: true);
    readonly TWButton wear = TWButton.On(Kit.CallToAction("", null));

    VyrnMenu? menu;
    ICollectable? best;

    /// <summary>Raised whenever there is something else to offer, or nothing more.</summary>
    public Action<bool>? Changed { get; set; }
    /// <summary>The battle was one of a tourney that asks for certain things to be worn.</summary>
    public bool KeepsDress { get; set; }

    public SceneObject Build()
    {
        wear.Button!.Clicked = Wear;
        var about = Kit.Column(2, Kit.Note("[WOULD_HELP]"), title);
        var offer = Kit.Row(20, icon.Object, about.Growing(), wear.Object.Sized(ButtonWidth));
        offer.Add(this);
        offer.SetActive(false);
        return offer;
    }

    /// <param name="menu">On which it stands.</param>
    public void Show(VyrnMenu menu)
    {
        this.menu = menu;
        best = menu.NetMember is { } member ? BetterGear.FindBest(member, KeepsDress) : null;
        Object.SetActive(best != null);
        if (best != null)
        {
            icon.SetCollectableIcon(best);
            title.SetLocalizedText(best.GetName());
            wear.SetText(CollectableKind.Of(best).EquipText);
        }
        Changed?.Invoke(best != null);
    }

    void Wear()
    {
        if (menu is not { InputBlocked: false, NetMember: { } member } || best is not { ResourceId: var id }) return;
        if (BetterGear.FindSlot(best, member) is not { } slot) return;
        var isSpell = best.IsSpell();
        menu.Ask((ClientRoom room) => isSpell ? Wardrobe.EquipSpell(room, id, slot) : Wardrobe.EquipItem(room, id, (EquipSlotType)slot));
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (menu != null && sync.Is(Requests.EquipItem, Requests.EquipSpell)) Show(menu);
    }
}
