namespace Ostrevan.Client;

/// <summary>Something that a list of several kinds of rows shows.</summary>
public interface IScrollerListData
{
    /// <summary>Which of the list's templates shows it.</summary>
    int PrefabIndex { get; }
}
