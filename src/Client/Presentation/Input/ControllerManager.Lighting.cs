/*
 * Shows stacked colours on the gamepads' lights, one after another. AddControllerLighting pushes
 * steps; the task begun by StartControllerLighting pops the newest, lights it, goes black and
 * waits out the pause. Steps pushed before the start stay on the stack until then, or until
 * StopControllerLighting clears it.
 */
namespace Ostrevan.Client;

// The light of a gamepad, for those that have one.
public sealed partial class ControllerManager
{
    const float controllerLightingDurationMax = 2.5f;

    /// <summary>What happened last shows first.</summary>
    readonly Stack<(Color Color, float SecondsOn, float SecondsOff)> controllerLightingStack = [];
    TaskHandle lighting;

    public void AddControllerLighting(Color color, float durationOn, float durationOff, float delayOff = 0)
    {
        // Later nobody would know what it meant.
        if (CurrentInputType != InputType.Controller) return;
        // The delay is added after the clamp and may exceed it: 4 seconds on with a delay of 0.5
        // gives 2.5 + 0.5 = 3.
        var on = Math.Clamp(durationOn, 0, controllerLightingDurationMax) + MathF.Max(delayOff, 0);
        controllerLightingStack.Push((color, on, Math.Clamp(durationOff, 0, controllerLightingDurationMax)));
    }

    public void StartControllerLighting() => lighting = Engine.Tasks.StartSingle(AnimateControllerLighting(), lighting, under: Object);

    public void StopControllerLighting()
    {
        lighting.Kill();
        controllerLightingStack.Clear();
    }

    IEnumerator<Wait> AnimateControllerLighting()
    {
        while (true)
        {
            // Waiting first keeps an empty stack from looping without end inside one frame.
            yield return Wait.NextFrame;
            if (!controllerLightingStack.TryPop(out var step)) continue;
            Light(step.Color);
            try
            {
                yield return Wait.Seconds(step.SecondsOn);
            }
            finally
            {
                // Also when the game ends meanwhile.
                Light(Color.Black);
            }
            yield return Wait.Seconds(step.SecondsOff);
        }
    }

    static void Light(Color color)
    {
        foreach (var gamepad in Engine.Mapping.Gamepads) Engine.Host.Light(gamepad.Name, color);
    }
}
