namespace Ostrevan;

public class MinionData : IGameData
{
    public const int BASE_MINION_ID = 500000;
    public const int MAX_BASE_MINION_ID = 599999;

    [BlobPack] public int Id = BASE_MINION_ID;
    [BlobPack] public string? FileBase = "";
    [BlobPack] public ProgressStatInt ProgressMight;
    [BlobPack] public ProgressStatInt ProgressSpeed;
    [BlobPack] public ProgressStatInt ProgressCunning;
    [BlobPack] public int SpellId;
    [BlobPack] public string[]? TypeTags;
    [BlobPack] public long ReleaseDate;
    public ElementType Element;
    public bool Upgradeable = true;
    public bool LimitedAvailability;
    public bool Craftable = true;
    public int RelicType = 1;

    public string Name => LocalizationCodesUtility.MinionName(Id);
    public string Description => LocalizationCodesUtility.MinionDescription(Id);

    public static bool IsInIdRange(int id) => id >= BASE_MINION_ID && id < MAX_BASE_MINION_ID;

    public int GetId() => Id;

    public bool HasTypeTag(string tag) => TypeTags != null && Array.IndexOf(TypeTags, tag) >= 0;

    public bool IsReleased(long date) => ReleaseDate > 0 && date >= ReleaseDate;
}
