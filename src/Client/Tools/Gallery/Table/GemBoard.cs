using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Gems in a wooden frame. One that is tapped bursts, together with its equals beside it, and others fall into the gap.</summary>
sealed class GemBoard : Component
{
    const int Columns = 8, Rows = 6;
    const float Cell = 88, Margin = 30;
    const string Start = "PFISLLPI IILDFIPD DFFPIFIS FFPPFFSS PIDFSLDP PPLFIDFI";

    static readonly Dictionary<char, (string Gem, Magic Magic)> kinds = new()
    {
        ['I'] = ("ice", Magic.Ice), ['P'] = ("poison", Magic.Poison), ['F'] = ("fire", Magic.Fire),
        ['L'] = ("light", Magic.Light), ['D'] = ("dark", Magic.Dark), ['S'] = ("skull", Magic.Bone),
    };

    readonly char[,] gems = new char[Columns, Rows];
    readonly Image[,] pictures = new Image[Columns, Rows];

    /// <summary>A gem has burst, there.</summary>
    public required Action<string, Magic, Vector3> Burst { get; init; }

    public SceneObject Build()
    {
        var board = new SceneObject("Board", new RectTransform { SizeDelta = new Vector2(Columns, Rows) * Cell + new Vector2(2 * Margin) })
        {
            this, new Image { Sprite = Kit.Sprite("SA_CommonComponents[panel]"), Mode = ImageMode.Sliced },
        };
        var rows = Start.Split(' ');
        for (var y = 0; y < Rows; y++)
            for (var x = 0; x < Columns; x++) board.Add(BuildCell(x, y, rows[y][x]));
        foreach (var corner in (Vector2[])[new(0, 0), new(0, 1), new(1, 0), new(1, 1)]) board.Add(Knob(corner));
        return board;
    }

    SceneObject BuildCell(int x, int y, char gem)
    {
        gems[x, y] = gem;
        var picture = pictures[x, y] = Kit.Stretched(new Image { Sprite = Picture(gem), RaycastTarget = false }, 8);
        var place = new RectTransform
        {
            AnchorMin = new Vector2(0, 1), AnchorMax = new Vector2(0, 1), SizeDelta = new Vector2(Cell - 5),
            AnchoredPosition = new Vector2(Margin + (x + 0.5f) * Cell, -Margin - (y + 0.5f) * Cell),
        };
        return new SceneObject("Cell", place)
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[slot]") }, new Button { Clicked = () => Take(x, y) }, picture,
        };
    }

    static SceneObject Knob(Vector2 corner) => new("Knob", new RectTransform { AnchorMin = corner, AnchorMax = corner, SizeDelta = new Vector2(34) })
    {
        new Image { Sprite = Kit.Sprite("SA_CommonComponents[corner]"), RaycastTarget = false },
    };

    void Take(int x, int y)
    {
        var gem = gems[x, y];
        foreach (var (column, row) in FindGroup(x, y, gem))
        {
            gems[column, row] = ' ';
            Burst(kinds[gem].Gem, kinds[gem].Magic, pictures[column, row].Transform.Position);
        }
        for (var column = 0; column < Columns; column++) Fall(column);
    }

    List<(int X, int Y)> FindGroup(int x, int y, char gem)
    {
        var group = new List<(int X, int Y)> { (x, y) };
        for (var i = 0; i < group.Count; i++)
            foreach (var (dx, dy) in ((int, int)[])[(1, 0), (-1, 0), (0, 1), (0, -1)])
            {
                var next = (X: group[i].X + dx, Y: group[i].Y + dy);
                if (next.X is >= 0 and < Columns && next.Y is >= 0 and < Rows && gems[next.X, next.Y] == gem && !group.Contains(next)) group.Add(next);
            }
        return group;
    }

    void Fall(int column)
    {
        var target = Rows - 1;
        for (var row = Rows - 1; row >= -Rows && target >= 0; row--)
        {
            var gem = row >= 0 ? gems[column, row] : kinds.Keys.ElementAt(Random.Shared.Next(kinds.Count));
            if (gem == ' ') continue;
            if (row != target) Drop(column, target, gem, target - row);
            target--;
        }
    }

    void Drop(int column, int row, char gem, int height)
    {
        gems[column, row] = gem;
        var picture = pictures[column, row];
        picture.Sprite = Picture(gem);
        var seconds = 0.16f + 0.07f * height;
        Engine.Tweens.Start(picture.Rectangle!, Tweened.AnchoredPosition, new Vector2(0, height * Cell), Vector2.Zero, seconds,
            new TweenOptions(Ease.BounceOut));
    }

    static Sprite Picture(char gem) => Kit.Sprite($"SA_ElementTypes[{kinds[gem].Gem}]");
}
