namespace PlatformIndependent;

public static class InitialiseStateExtensions
{
    public static bool IsInitialisationComplete(this IAPManager.InitialisationStates state) =>
        state is IAPManager.InitialisationStates.Success or IAPManager.InitialisationStates.Failed;

    public static bool NeedsInitializing(this IAPManager.InitialisationStates state) =>
        state is IAPManager.InitialisationStates.None or IAPManager.InitialisationStates.Failed
            or IAPManager.InitialisationStates.Disconnected;
}
