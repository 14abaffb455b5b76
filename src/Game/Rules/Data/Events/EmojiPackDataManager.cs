namespace Ostrevan;

public class EmojiPackDataManager : DataManager<EmojiPackData>
{
    public const int INVALID_ID = -1;

    static EmojiPackData[] Packs => Instance.AllData ?? [];

    public static void Add(string? dataJson, string dataHash) => Instance.AddData(dataJson, dataHash);

    public static EmojiPackData? GetEmojiPack(int packId) =>
        packId < 0 ? null : Array.Find(Packs, pack => pack.Id == packId);

    public static EmojiPackData? GetEmojiPack(string? fileBase) =>
        string.IsNullOrEmpty(fileBase) ? null : Array.Find(Packs, pack => pack.FileBase == fileBase);

    public static EmojiPackData? GetLatestEmojiPack(long date) =>
        Array.FindLast(Packs, pack => pack.IsReleased(date));

    public static EmojiPackData[] GetAvailableEmojiPacks(long date) =>
        Array.FindAll(Packs, pack => pack.IsReleased(date));

    public static EmojiPackData[] GetOwnedEmojiPacks(Member member) =>
        Array.FindAll(Packs, pack => IsOwned(pack, member));

    /// <summary>Every other pack, those to come included.</summary>
    public static EmojiPackData[] GetUnownedEmojiPacks(Member member) =>
        Array.FindAll(Packs, pack => !IsOwned(pack, member));

    static bool IsOwned(EmojiPackData pack, Member member) =>
        pack.IsReleased(member.GetDate()) && member.IsEmojiPackOwned(pack.Id);
}
