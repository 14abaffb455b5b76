namespace Ostrevan;

/// <summary>The same skin of both bodies of a hero class: they are owned together.</summary>
public static class SkinGroup
{
    public static bool IsUnlocked(Member member, ProfessionType profession, int skinIndex) =>
        FileBases(profession).Any(fileBase => member.IsSkinUnlocked(fileBase, skinIndex));

    public static ResourceChange[] Unlock(ProfessionType profession, int skinIndex) => Array.ConvertAll(
        FileBases(profession),
        ResourceChange (fileBase) => new ChangeBitArrayFlagAdd(ResourceCache.SkinsOwned(fileBase), skinIndex));

    static string[] FileBases(ProfessionType profession) =>
        [profession + "_Male", profession + (profession == ProfessionType.Inquisitor ? "_Golem" : "_Female")];
}
