namespace Morvane;

/// <summary>What the stick, the look pad and the buttons call.</summary>
public sealed partial class TouchUIManager
{
    public void OnMovement_Move(Vector2 direction) => MoveVector2 = direction;

    public void OnMovement_MoveEnd() => MoveVector2 = Vector2.Zero;

    /// <summary>The pad counts downwards, the view upwards.</summary>
    public void OnLook_Move(Vector2 movement) => LookVector2 = new Vector2(movement.X, -movement.Y);

    public void OnLook_MoveEnd() => LookVector2 = Vector2.Zero;

    public void OnJump_down() => AddDownKeyList(InputKey.Jump);

    public void OnJump_Press() => AddPressKeyList(InputKey.Jump);

    public void OnJump_up() => AddUpKeyList(InputKey.Jump);

    public void OnInteract_down() => AddDownKeyList(InputKey.Interact);

    public void OnInteract_press() => AddPressKeyList(InputKey.Interact);

    public void OnInteract_up() => AddUpKeyList(InputKey.Interact);

    public void OnPush_down() => AddDownKeyList(InputKey.Push);

    public void OnPush_press() => AddPressKeyList(InputKey.Push);

    public void OnPush_up() => AddUpKeyList(InputKey.Push);

    public void OnPull_down() => AddDownKeyList(InputKey.Pull);

    public void OnPull_press() => AddPressKeyList(InputKey.Pull);

    public void OnPull_up() => AddUpKeyList(InputKey.Pull);

    public void OnMap_down() => AddDownKeyList(InputKey.Map);

    public void OnMap_press() => AddPressKeyList(InputKey.Map);

    public void OnMap_up() => AddUpKeyList(InputKey.Map);

    public void OnGrab_down() => AddDownKeyList(InputKey.Grab);

    public void OnGrab_press() => AddPressKeyList(InputKey.Grab);

    public void OnGrab_up() => AddUpKeyList(InputKey.Grab);

    public void OnRotate_down() => AddDownKeyList(InputKey.Rotate);

    public void OnRotate_press() => AddPressKeyList(InputKey.Rotate);

    public void OnRotate_up() => AddUpKeyList(InputKey.Rotate);

    public void OnCrouch_down() => AddDownKeyList(InputKey.Crouch);

    public void OnCrouch_press() => AddPressKeyList(InputKey.Crouch);

    public void OnCrouch_up() => AddUpKeyList(InputKey.Crouch);

    public void OnTumble_down() => AddDownKeyList(InputKey.Tumble);

    public void OnTumble_press() => AddPressKeyList(InputKey.Tumble);

    public void OnTumble_up() => AddUpKeyList(InputKey.Tumble);

    public void OnSprint_down() => AddDownKeyList(InputKey.Sprint);

    public void OnSprint_press() => AddPressKeyList(InputKey.Sprint);

    public void OnSprint_up() => AddUpKeyList(InputKey.Sprint);

    public void OnInventory1_down() => AddDownKeyList(InputKey.Inventory1);

    public void OnInventory1_press() => AddPressKeyList(InputKey.Inventory1);

    public void OnInventory1_up() => AddUpKeyList(InputKey.Inventory1);

    public void OnInventory2_down() => AddDownKeyList(InputKey.Inventory2);

    public void OnInventory2_press() => AddPressKeyList(InputKey.Inventory2);

    public void OnInventory2_up() => AddUpKeyList(InputKey.Inventory2);

    public void OnInventory3_down() => AddDownKeyList(InputKey.Inventory3);

    public void OnInventory3_press() => AddPressKeyList(InputKey.Inventory3);

    public void OnInventory3_up() => AddUpKeyList(InputKey.Inventory3);

    public void OnPushToTalk_down() => AddDownKeyList(InputKey.PushToTalk);

    public void OnPushToTalk_press() => AddPressKeyList(InputKey.PushToTalk);

    public void OnPushToTalk_up() => AddUpKeyList(InputKey.PushToTalk);
}
