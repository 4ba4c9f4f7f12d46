namespace Morvane;

/// <summary>What a player can do with the controls. The numbers are stored in binding files.</summary>
public enum InputKey
{
    Movement,
    Jump,
    Interact,
    MouseInput,
    Push,
    Pull,
    Menu,
    Chat,
    Map,
    Confirm,
    Grab,
    Rotate,
    Crouch,
    ChatDelete,
    Tumble,
    Sprint,
    MouseDelta,
    Scroll,
    Back,
    Inventory1,
    Inventory2,
    Inventory3,
    BackEditor,
    SpectateNext,
    SpectatePrevious,
    PushToTalk,
}

/// <summary>Settings of the controls that are percentages.</summary>
public enum InputPercentSetting { MouseSensitivity }

/// <summary>The four keys of <see cref="InputKey.Movement"/>.</summary>
public enum MovementDirection { Up, Down, Left, Right }
