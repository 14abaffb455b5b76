namespace PlatformIndependent;

public enum PurchasableType { Consumable = 0, NonConsumable = 1, Subscription = 2 }
