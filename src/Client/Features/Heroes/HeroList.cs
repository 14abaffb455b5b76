namespace Ostrevan.Client;

/// <summary>The heroes of the account, the oldest first, and a last row for a new one as long as there is room.</summary>
public sealed class HeroList : VyrnBehaviour, IListSource
{
    HeroResource[] heroes = [];
    int freePlaces;

    public required ListView Scroller { get; init; }
    public required ToggleGroup ScrollerToggleGroup { get; init; }

    public long SelectedHeroId { get; private set; }
    public IReadOnlyList<HeroResource> Heroes => heroes;
    public Action<HeroResource>? OnHeroChosen { get; set; }
    public Action? OnNewHeroChosen { get; set; }

    public static HeroList Create()
    {
        var list = new HeroList { Scroller = Kit.List(), ScrollerToggleGroup = new ToggleGroup() };
        // Room for the frame of the chosen row.
        list.Scroller.Padding = new Padding(6, 6);
        list.Scroller.Object.Add(list.ScrollerToggleGroup);
        list.Scroller.Object.Add(list);
        list.Scroller.CellCreated += cell =>
        {
            var row = (SelectHeroButton)cell;
            row.Toggle.Group = list.ScrollerToggleGroup;
            row.Toggle.Pressed = () => list.OnRowSelected(row);
        };
        return list;
    }

    /// <param name="slotCount">How many heroes the account has room for.</param>
    public void SetData(Member member, int slotCount, long selectedHeroId)
    {
        heroes = [.. member.Heroes.OrderBy(hero => hero.ResourceId)];
        freePlaces = Math.Max(0, slotCount - heroes.Length);
        var isAnother = selectedHeroId != SelectedHeroId;
        SelectedHeroId = selectedHeroId;
        Scroller.Source ??= this;
        Scroller.ReloadInPlace();
        // Whoever is looking at the others goes on there.
        if (isAnother) MecUtility.DoActionWhenTrue(this, () => Scroller.ViewLength >= SelectHeroButton.Height, () =>
            Scroller.BringIntoView(IndexOfSelected, seconds: 0), mayLast: true);
    }

    /// <summary>The neighbour of the chosen hero, as if its row had been pressed.</summary>
    public void IncrementHeroSelected(int step)
    {
        if (heroes.Length < 2) return;
        var next = (heroes.Length + IndexOfSelected + step) % heroes.Length;
        Scroller.BringIntoView(next, seconds: 0);
        if (Scroller.GetCellAt(next) is SelectHeroButton row) row.Toggle.OnSubmit();
    }

    /// <summary>What it takes to see every row.</summary>
    public float WantedHeight => GetNumberOfCells(Scroller) * (SelectHeroButton.Height + Scroller.Spacing) - Scroller.Spacing
        + Scroller.Padding.Top + Scroller.Padding.Bottom;

    public int GetNumberOfCells(ListView list) => heroes.Length + Math.Min(freePlaces, 1);
    public float GetCellViewSize(ListView list, int dataIndex) => SelectHeroButton.Height;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(SelectHeroButton.Template);
        var hero = heroes.ElementAtOrDefault(dataIndex);
        row.SetData(hero, hero?.ResourceId == SelectedHeroId, freePlaces);
        return row;
    }

    int IndexOfSelected => Array.FindIndex(heroes, hero => hero.ResourceId == SelectedHeroId);

    /// <summary>The mark goes back: what the choice leads to decides whether it moves.</summary>
    void OnRowSelected(SelectHeroButton row)
    {
        var hero = heroes.ElementAtOrDefault(row.DataIndex);
        Scroller.ReloadInPlace();
        if (hero != null) OnHeroChosen?.Invoke(hero);
        else OnNewHeroChosen?.Invoke();
    }
}
