namespace Morvane;

/// <summary>How heavy an enemy counts. Blows and throws stun up to a given class.</summary>
public enum EnemyType { VeryLight, Light, Medium, Heavy, VeryHeavy }
