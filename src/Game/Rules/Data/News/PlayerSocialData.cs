namespace Ostrevan;

/// <summary>How a player appears to others.</summary>
[BlobPack]
public class PlayerSocialData
{
    [BlobPack] public string? Name;
    [BlobPack] public int PortraitId;

    public PlayerSocialData()
    {
    }

    public PlayerSocialData(HeroResource hero, int portraitId) : this(hero.Name, portraitId)
    {
    }

    public PlayerSocialData(string? name, int portraitId)
    {
        Name = name;
        PortraitId = portraitId;
    }
}
