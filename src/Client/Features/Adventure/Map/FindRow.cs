namespace Ostrevan.Client;

/// <summary>What waits at a stop of an adventure, in one line. It takes no room where there is nothing.</summary>
public sealed class FindRow : VyrnBehaviour
{
    /// <summary>At one stop.</summary>
    internal const int MostFinds = 5;
    const float Height = 44;

    /// <param name="title">The key of the words before it.</param>
    public FindRow(string title, Color ink, Color quietInk)
    {
        Icons = [.. Enumerable.Range(0, MostFinds).Select(_ => BundleResourceIcon.Create(Height, ink))];
        var words = Kit.Text(title, FontSizes.Note, quietInk, bold: true);
        words.Wraps = false;
        Kit.Row(14, [words.Object, .. Icons.Select(icon => icon.Object)]).Tall(Height).Add(this);
    }

    public BundleResourceIcon[] Icons { get; }

    /// <param name="currencies">Knows what the money of the adventure looks like.</param>
    public void SetData(IEnumerable<ResourceChange> rewards, IResourceCurrencyParent currencies)
    {
        var finds = RewardUtility.GetDisplayResourceChangeRewards(rewards);
        Object.SetActive(finds.Length > 0);
        foreach (var (index, icon) in Icons.Index()) icon.SetData(finds.ElementAtOrDefault(index), currencies);
    }
}
