using System.Numerics;

namespace Ostrevan.Client;

// Where in the picture the character stands, and the way from one such place to another.
public sealed partial class CharacterPreviewDisplay
{
    TaskHandle offsetLerpHandle;

    /// <summary>Groups that are not named stand like <see cref="OffsetGroup.None"/>.</summary>
    public Dictionary<OffsetGroup, Framing> Framings { get; } = new() { [OffsetGroup.None] = new Framing(new Vector3(0, 0, -1.35f), 0.3f, 0.5f) };

    public float FollowOffsetLerpDuration { get; set; } = 0.5f;
    /// <summary>0 changes at once; -1 takes the usual time.</summary>
    public float FollowOffsetLerpDurationOverride { get; set; } = -1;

    public void ToggleViewOffset(bool isOffset, OffsetGroup offset = OffsetGroup.Index0)
    {
        if (CharacterCamera is not { } camera) return;
        var target = Framings.GetValueOrDefault(isOffset ? offset : OffsetGroup.None, Framings[OffsetGroup.None]);
        offsetLerpHandle.Kill();
        if (FollowOffsetLerpDurationOverride == 0) Apply(camera, target);
        else offsetLerpHandle = Engine.Tasks.Start(MoveAsync(camera, target), under: Object);
    }

    IEnumerator<Wait> MoveAsync(VirtualCamera camera, Framing target)
    {
        var duration = MathF.Max(0.01f, FollowOffsetLerpDurationOverride == -1 ? FollowOffsetLerpDuration : FollowOffsetLerpDurationOverride);
        var start = new Framing((camera.Body as FollowBody)?.Offset ?? default, camera.Aim?.ScreenX ?? 0.3f, camera.Aim?.ScreenY ?? 0.5f);
        if (camera.Aim != null) camera.Aim.Damping = 0;
        for (var way = Engine.Clock.Delta / duration; way < 1; way += Engine.Clock.Delta / duration)
        {
            Apply(camera, Framing.Lerp(start, target, way * way * (3 - 2 * way)));
            yield return Wait.NextFrame;
        }
        Apply(camera, target);
        if (camera.Aim != null) camera.Aim.Damping = 1;
    }

    static void Apply(VirtualCamera camera, Framing framing)
    {
        if (camera.Body is FollowBody body) body.Offset = framing.FollowOffset;
        if (camera.Aim is { } aim) (aim.ScreenX, aim.ScreenY) = (framing.ScreenX, framing.ScreenY);
    }

    /// <param name="FollowOffset">From the character to the camera.</param>
    /// <param name="ScreenX">0 left to 1 right.</param>
    /// <param name="ScreenY">0 top to 1 bottom.</param>
    public readonly record struct Framing(Vector3 FollowOffset, float ScreenX, float ScreenY)
    {
        public static Framing Lerp(in Framing a, in Framing b, float way) => new(
            Vector3.Lerp(a.FollowOffset, b.FollowOffset, way), a.ScreenX + (b.ScreenX - a.ScreenX) * way, a.ScreenY + (b.ScreenY - a.ScreenY) * way);
    }
}
