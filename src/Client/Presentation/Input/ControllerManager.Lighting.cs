namespace Ostrevan.Client;

// Only the gamepad of a console's user shows colours, so nothing is lit here.
public sealed partial class ControllerManager
{
    public void StartControllerLighting()
    {
    }

    public void StopControllerLighting()
    {
    }
}
