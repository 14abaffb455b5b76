namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The player's heroes, and those of others.

    public static readonly MenuMessage ChooseHero = new("SelectHero");
    public static readonly MenuMessage MakeHero = new("CreateHero");
    public static readonly MenuMessage<long> ShowMember = new("ViewMemberDetails");
    public static readonly MenuMessage<MinimalPublicMemberInfo> ShowMemberInfo = new(ShowMember.Name);
    public static readonly MenuMessage<long> ShowPartyMember = new("ViewPartyMemberDetails");

    // In the room of the heroes.

    public static readonly MenuMessage<CreateHeroMenu.HeroData> CreateHero = new(MakeHero.Name);
    public static readonly MenuMessage OpenHeroCreation = new("CreateHeroMenu");
    public static readonly MenuMessage OfferHeroSlot = new("NewHeroSlot");
    public static readonly MenuMessage<long> SendHeroAway = new("DeleteHero");
}
