using System.Text.Json;

namespace Morvane;

/// <summary>Rows of the tables below "config". What a row leaves out stays empty.</summary>
public sealed class CharacterConfig
{
    public string? ID, Name, Type, Faction, Description, ModelPath, IconPath, FullImagePath, Difficulty;
    public List<string>? InitialTraits, Abilities;
    public float BaseSpeed;
    public CurrencyCost? UnlockCost;
}

public sealed class SkillConfig
{
    public string? ID, Name, Description, SkillType, TargetType, CostType, EffectData, AnimationPath, VFXPath, IconPath;
    public float CostValue;
    public int MaxCharges;
}

public sealed class ItemConfig
{
    public string? ID, Name, Description, ItemType, Rarity, IconPath, EffectType, EffectValue, TargetType;
    public string? AcquisitionMethod, ModelPath, UseSoundPath, CraftingIngredients;
    public int MaxStack, UsageCount, SellPrice;
    public int? LevelRequirement;
    public List<string>? Tags;
}

public sealed class QuestConfig
{
    public string? ID, Name, Description, QuestType, ResetCycle, PrerequisiteQuestID, UnlockCondition;
    public List<TargetCondition>? TargetConditions;
    public List<RewardItem>? Rewards;
}

public sealed class LevelConfig
{
    public string? ID, Name, Description, ScenePath, IconPath, LoadingImagePath, DungeonSpawnLogic;
    public string? SpawnPoints_Survivor, SpawnPoints_Hunter, VictoryCondition_Survivor, VictoryCondition_Hunter;
    public int MaxPlayers, CipherMachineCount, ExitGateCount;
}

public sealed class UserLevelExpConfig
{
    public int Level;
    public long ExpRequired;
    public List<RewardItem>? LevelUpRewards;
}

public sealed class LeaderboardConfig
{
    public string? ID, Name, Description, Target, CharacterID_Filter, SortOrder, ResetCycle, ScoreUnit, ParticipationCondition;
    public List<RankRewardTier>? RewardTiers;
}

public sealed class AchievementConfig
{
    public string? ID, Name, Description, AchievementType, IconPath, NextTierAchievementID;
    public TargetCondition? TriggerCondition;
    public int ProgressGoal;
    public List<RewardItem>? Rewards;
}

public sealed class EventConfig
{
    public string? ID, Name, Description, EventType, StartTime, EndTime, BannerImagePath, ParticipationCondition, LinkedShopTabID;
    public List<string>? LinkedQuestIDs;
    public List<EventReward>? EventRewards;
}

public sealed class ShopConfig
{
    public string? ProductID, Name, Description, ShopTab, ItemType, ItemID, CurrencyID;
    public string? IconPath, PreviewAssetPath, LimitResetCycle, AvailabilityCondition;
    public int ItemAmount, Price, PurchaseLimit;
    public int? OriginalPrice;
    public float? DiscountRate;
    public List<string>? Tags;
}

public sealed class RechargeConfig
{
    public string? ID, Name, Description, PlatformProductID, PriceTier, CurrencyCode, IconPath;
    public int EchoesAmount, BonusEchoes_FirstTime, BonusEchoes_Regular;
    public List<RewardItem>? BonusItems;
}

public sealed class AnnouncementConfig
{
    public JsonElement ID;
    public string? Title, Content, Type, StartTime, EndTime, ImageUrl, JumpUrl;
    public int Priority;
    public List<string>? TargetPlatform;
}

public sealed class CurrencyCost
{
    public string? CurrencyID;
    public int Amount;
}

public sealed class RewardItem
{
    public string? ItemID;
    public int Amount;
}

public sealed class TargetCondition
{
    public string? ConditionType, Filter;
    public int Amount;
    public JsonElement Value;
}

public sealed class RankRewardTier
{
    public int RankStart, RankEnd;
    public List<RewardItem>? Rewards;
}

public sealed class EventReward
{
    public int? Day;
    public string? Condition;
    public List<RewardItem>? Rewards;
}
