namespace Ostrevan;

public struct SkinData
{
    public int Id;
    public int RarityIndex;
    public long ReleaseDate;

    /// <summary>A skin without a release date is never released.</summary>
    public readonly bool IsReleased(long date) => ReleaseDate > 0 && date >= ReleaseDate;
}
