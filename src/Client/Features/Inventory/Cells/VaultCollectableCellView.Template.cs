namespace Ostrevan.Client;

public partial class VaultCollectableCellView
{
    /// <summary>A square picture.</summary>
    public static VaultCollectableCellView CreateTile()
    {
        VaultCollectableCellView cell = null!;
        cell = new VaultCollectableCellView { CollectableButton = VaultCollectableButton.CreateTile(() => cell.OnClickedEvent()) };
        cell.CollectableButton.Object.Add(cell);
        return cell;
    }

    /// <summary>A picture and what it is worth, for lists in which players compare.</summary>
    public static VaultCollectableCellView CreateRow()
    {
        VaultCollectableCellView cell = null!;
        var name = Kit.Text("", FontSizes.Note + 1, bold: true);
        name.Wraps = false;
        name.MinimumSize = 14;
        cell = new VaultCollectableCellView
        {
            CollectableButton = VaultCollectableButton.CreateRow(() => cell.OnClickedEvent(), name), Name = name, NameGroup = name,
        };
        cell.CollectableButton.Object.Add(cell);
        return cell;
    }
}
