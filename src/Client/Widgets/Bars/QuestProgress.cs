namespace Ostrevan.Client;

/// <summary>One step on the way through a chapter.</summary>
public sealed class QuestProgress : VyrnBehaviour
{
    internal const float Size = 44;

    public required TWImage Icon { get; init; }

    internal static Template<QuestProgress> Done { get; } = Create("QuestStepDone", "ring", Color.White);
    internal static Template<QuestProgress> ToCome { get; } = Create("QuestStepToCome", "ring_quiet", Palette.Quiet.WithAlpha(0.6f));

    static Template<QuestProgress> Create(string name, string ring, Color tint) => new(name, () =>
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false, Tint = tint };
        var step = new QuestProgress { Icon = new TWImage { Image = picture } };
        var place = Kit.Box("Step", Size, Size);
        place.Add(new PoolableObject());
        place.Add(new Image { Sprite = Kit.Sprite($"SA_CommonComponents[{ring}]"), RaycastTarget = false });
        place.Add(step);
        place.Add(step.Icon);
        place.Add(Kit.Stretched(picture, 9).Object);
        return step;
    });
}
