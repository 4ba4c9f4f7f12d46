namespace Morvane;

/// <summary>Marks the space over a cart. Whoever wants to know what is there asks the cart.</summary>
public sealed class CartHoverCollider : Component;
