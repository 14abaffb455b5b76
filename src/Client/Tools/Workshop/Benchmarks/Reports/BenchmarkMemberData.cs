namespace Ostrevan.Client;

/// <summary>With whose account was measured.</summary>
public sealed class BenchmarkMemberData
{
    public long MemberId = -1;
    public string? NameCode;
    public int CharacterId;
    public int Level;
    public long XP;

    public BenchmarkMemberData()
    {
        if (StructureController.Inst?.NetClient?.Member is not { } member) return;
        (MemberId, NameCode) = (member.MemberId, member.NameCode);
        if (member.GetActiveHero() is { } hero) (CharacterId, Level, XP) = (hero.CharacterId, hero.Level, hero.Experience);
    }
}
