namespace Morvane.Engine;

public abstract partial class Component
{
    internal void Receive(in Contact contact)
    {
        if (!IsRunning || !HadFirstFrame || !Type.HasContacts)
            return;

        try
        {
            OnContact(contact);
        }
        catch (Exception error) when (!World.ThrowsErrors)
        {
            Report(nameof(OnContact), error);
        }
    }

    internal void Receive(in TriggerTouch touch)
    {
        if (!IsRunning || !HadFirstFrame || !Type.HasTriggers)
            return;

        try
        {
            OnTrigger(touch);
        }
        catch (Exception error) when (!World.ThrowsErrors)
        {
            Report(nameof(OnTrigger), error);
        }
    }
}
