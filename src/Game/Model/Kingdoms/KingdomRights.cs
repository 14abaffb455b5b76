using static Ostrevan.Kingdom.KingdomRankType;

namespace Ostrevan;

/// <summary>Who may do what to whom in a kingdom.</summary>
/// <param name="Mine">The rank of who asks.</param>
/// <param name="Theirs">The rank of whom it is about.</param>
/// <param name="Highest">Of all members.</param>
/// <param name="HighestActive">Of those who were seen lately.</param>
public readonly record struct KingdomRights(int Mine, int Theirs, bool IsSelf, int Highest, int HighestActive)
{
    /// <summary>A kingdom has one leader. Where the leaders are gone, the next ones may raise themselves.</summary>
    public bool MayPromote =>
        Theirs < (int)Leader && !(Theirs == (int)General && Highest == (int)Leader)
        && (IsSelf && HighestActive == Theirs || IsAbove && Mine >= GameVariables.Inst.KingdomRankRequiredForRankChanges);

    public bool MayDemote =>
        Theirs > (int)Grunt && (Theirs == (int)Leader && Mine == HighestActive || IsSelf
            || IsAbove && Mine >= GameVariables.Inst.KingdomRankRequiredForRankChanges);

    public bool MayKick => !IsSelf && IsAbove && Mine >= GameVariables.Inst.KingdomRankRequiredForKicking;

    public bool MayHandOver => !IsSelf && Mine == (int)Leader && Theirs == (int)General;

    bool IsAbove => Mine > Theirs;
}
