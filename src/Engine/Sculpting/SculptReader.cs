using Newtonsoft.Json;

namespace Tabletop;

/// <summary>Turns written strokes into pieces of clay.</summary>
/// <param name="find">The text of a file that strokes use.</param>
sealed class SculptReader(Func<string, string?> find)
{
    const int DeepestUse = 6;

    public ClayPiece[] Read(SculptStroke[] written, float detail = 1)
    {
        SculptStroke[] strokes = [.. written.SelectMany(stroke => Expand(stroke, 0))];
        foreach (var stroke in strokes) stroke.Net /= detail;
        if (strokes is not [{ Color: not null, Coat: 0 }, ..])
            throw new FormatException("a sculpture must begin with a stroke that has a colour and no coat");
        var pieces = new List<ClayPiece>();
        SculptStroke[] under = [];
        for (var start = 0; start < strokes.Length;)
        {
            var end = start + 1;
            while (end < strokes.Length && strokes[end].Color == null) end++;
            var piece = strokes[start..end];
            if (piece[0].Coat == 0) under = piece;
            pieces.Add(new ClayPiece(piece, piece[0].Coat > 0 ? under : []));
            start = end;
        }
        return [.. pieces];
    }

    IEnumerable<SculptStroke> Expand(SculptStroke stroke, int depth)
    {
        if (stroke.Use == null) return [stroke];
        if (depth == DeepestUse) throw new FormatException($"'{stroke.Use}' uses itself");
        var text = find($"Sculpts/{stroke.Use}") ?? throw new FormatException($"there is no file Sculpts/{stroke.Use}.json");
        foreach (var (word, value) in stroke.With) text = text.Replace("@" + word, value, StringComparison.Ordinal);
        return ReadUsed(isMirrored: false).Concat(stroke.Mirror ? ReadUsed(isMirrored: true) : []);

        IEnumerable<SculptStroke> ReadUsed(bool isMirrored)
        {
            var used = JsonConvert.DeserializeObject<SculptStroke[]>(text, FigureFile.Strict) ?? [];
            foreach (var part in used) part.Frame = stroke.Place(isMirrored);
            return used.SelectMany(part => Expand(part, depth + 1));
        }
    }
}
