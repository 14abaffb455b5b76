namespace Ostrevan;

public static partial class Requests
{
    // Heroes.

    public static readonly Request<ValueTuple, ChangeSet> BuyHeroSlot = new("Hero_NewSlot");
    public static readonly Request<(string Name, int Character, int Skin, bool IgnoresReleaseDate), ChangeSet> CreateHero =
        new("Hero_Create");
    public static readonly Request<long, (long Hero, ChangeSet Changes)> SendHeroAway = new("Hero_Destroy");
    public static readonly Request<(long Hero, string Name), ChangeSet> RenameHero = new("Hero_Rename");
    public static readonly Request<long, ChangeSet> ActivateHero = new("Hero_Activate");
    public static readonly Request<(long Hero, int Skin), ChangeSet> ActivateHeroWithSkin = new("Hero_ActivateWithSkin");
    public static readonly Request<long, ChangeSet> ShowHeroToOthers = new("Hero_SetMain");
}
