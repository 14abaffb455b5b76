using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Cotton wool that rises from a chimney, and is gone before it gets anywhere.</summary>
sealed class TownSmoke : Component
{
    const int Puffs = 3;
    const float Seconds = 5.5f, Height = 1.35f;

    public static SceneObject Build(Vector3 chimney, float size)
    {
        var smoke = new SceneObject("Smoke", new Transform { LocalPosition = chimney, LocalScale = new Vector3(size) }) { new TownSmoke() };
        for (var i = 0; i < Puffs; i++) Engine.Current.Figures.Find("Scenery/Town/puff")!.Instantiate(smoke.Transform);
        return smoke;
    }

    protected override void OnUpdate()
    {
        var time = (float)Engine.Clock.Time / Seconds + Transform.Position.X;
        for (var i = 0; i < Puffs; i++)
        {
            var way = time + (float)i / Puffs;
            way -= MathF.Floor(way);
            var puff = Transform.GetChild(i);
            puff.LocalPosition = new Vector3(0.5f * way * way + 0.05f * MathF.Sin(way * 9 + i), Height * way, 0);
            puff.LocalAngles = new Vector3(0, 0, 60 * i - 50 * way);
            puff.LocalScale = new Vector3((0.7f + 1.2f * way) * MathF.Min(1, MathF.Min(way * 8, (1 - way) * 5)));
        }
    }
}
