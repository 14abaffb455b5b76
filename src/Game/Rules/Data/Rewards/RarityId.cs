namespace Ostrevan;

public class RarityId
{
    public int Id;
    public int Rarity;
    public long ReleaseDate;

    public RarityId()
    {
    }

    public RarityId(int id, int rarity, long releaseDate)
    {
        Id = id;
        Rarity = rarity;
        ReleaseDate = releaseDate;
    }
}
