namespace Ostrevan.Client;

/// <summary>Who may find a party: everybody, or only those whom its leader lets in.</summary>
public sealed class PartyVisibilityChoice : VyrnBehaviour
{
    const float LineHeight = 60;

    bool hasKingdom;

    public required Toggle PublicPartyToggle { get; init; }
    public required Toggle PrivatePartyToggle { get; init; }
    public required Toggle VisibleToFriends { get; init; }
    public required Toggle VisibleToKingdom { get; init; }

    public bool PublicParty { get; private set; }
    public bool AllowFriends { get; private set; }
    public bool AllowKingdom { get; private set; }

    public static PartyVisibilityChoice Create()
    {
        PartyVisibilityChoice choice = null!;
        var group = new ToggleGroup();
        choice = new PartyVisibilityChoice
        {
            PublicPartyToggle = Kit.RadioButton("[PARTY_PUBLIC]", group, isOn => choice.ToggleSetPublicParty(isOn)),
            PrivatePartyToggle = Kit.RadioButton("[PARTY_PRIVATE]", group),
            VisibleToFriends = Kit.CheckBox("[PARTY_FOR_FRIENDS]", isOn => choice.AllowFriends = isOn),
            VisibleToKingdom = Kit.CheckBox("[PARTY_FOR_KINGDOM]", isOn => choice.AllowKingdom = isOn),
        };
        var lines = Kit.Column(8, Line(choice.PublicPartyToggle, choice.PrivatePartyToggle),
            Line(choice.VisibleToFriends, choice.VisibleToKingdom));
        lines.Add(group);
        return lines.AddComponent(choice);
    }

    static SceneObject Line(Toggle left, Toggle right) => Kit.Row(12, left.Object.Growing(), right.Object.Growing()).Tall(LineHeight);

    /// <summary>A public party lets in friends and kingdom anyway.</summary>
    public (bool AllowFriend, bool AllowKingdom, bool AllowPublic) Flags =>
        (PublicParty || AllowFriends, PublicParty || AllowKingdom && hasKingdom, PublicParty);

    /// <param name="hasKingdom">Whoever has none is not asked about it.</param>
    public void SetData(bool isPublic, bool allowFriends, bool allowKingdom, bool hasKingdom)
    {
        this.hasKingdom = hasKingdom;
        VisibleToKingdom.Object.SetActive(hasKingdom);
        AllowFriends = allowFriends;
        AllowKingdom = allowKingdom;
        PublicPartyToggle.SetWithoutNotify(isPublic);
        PrivatePartyToggle.SetWithoutNotify(!isPublic);
        ToggleSetPublicParty(isPublic);
    }

    public void ToggleSetPublicParty(bool isPublic)
    {
        PublicParty = isPublic;
        VisibleToFriends.Interactable = VisibleToKingdom.Interactable = !isPublic;
        VisibleToFriends.SetWithoutNotify(AllowFriends && !isPublic);
        VisibleToKingdom.SetWithoutNotify(AllowKingdom && !isPublic);
    }
}
