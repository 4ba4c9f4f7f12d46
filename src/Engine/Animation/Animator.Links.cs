using System.Globalization;

namespace Morvane.Engine;

public sealed partial class Animator
{
    private const string AnyState = "*";
    private const string EndOfClip = "end";

    private readonly Dictionary<string, Parameter> parameters = [];
    private readonly List<Transition> links = [];

    /// <summary>
    /// Moves on when all conditions hold; commas part them. A condition is the name of a bool or trigger, "!name", or
    /// "name=3" for a number; "end" waits for the end of the clip. From "*" means from any other state. Earlier links win:
    /// while one from "*" holds, no later one from "*" leads away from its state.
    /// </summary>
    public Animator Link(string from, string to, string conditions, float blend = 0.1f)
    {
        const StringSplitOptions Tidy = StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;
        links.Add(new Transition(
            from == AnyState ? null : NodeOf(from), NodeOf(to), [.. conditions.Split(',', Tidy).Select(Read)], blend));
        return this;
    }

    public void SetBool(string name, bool value) => ParameterOf(name).Value = value ? 1 : 0;

    public void SetInt(string name, int value) => ParameterOf(name).Value = value;

    /// <summary>Stays set until a link uses it.</summary>
    public void SetTrigger(string name) => ParameterOf(name).IsTriggered = true;

    public void ResetTriggers()
    {
        foreach (Parameter parameter in parameters.Values)
            parameter.IsTriggered = false;
    }

    /// <summary>Sets all bools, numbers and triggers back. Who begins anew would else go on with what was true before.</summary>
    public void ResetParameters()
    {
        foreach (Parameter parameter in parameters.Values)
            (parameter.Value, parameter.IsTriggered) = (0, false);
    }

    /// <inheritdoc/>
    protected internal override void FirstFrame()
    {
        foreach (Node node in nodes.Values.Where(node => node.Clip is null))
            Log.Error($"The animator of '{Object.Name}' links '{node.Name}', which is no state.", this);
    }

    /// <summary>Takes the first link that is open.</summary>
    private bool FollowLinks(bool isAtEnd)
    {
        bool isKept = false;
        for (int i = 0; i < links.Count; i++)
        {
            Transition link = links[i];
            bool leadsOn = link.From == playing || link.From is null && !isKept;
            if (!leadsOn || link.To.Clip is null || !link.IsOpen(isAtEnd))
                continue;

            if (link.From is null && link.To == playing)
            {
                isKept = true;
                continue;
            }

            link.UseTriggers();
            Enter(link.To, 0f, link.BlendTime);
            return true;
        }

        return false;
    }

    private Condition Read(string text)
    {
        if (text == EndOfClip)
            return new Condition(null, 0, false);

        if (text[0] == '!')
            return new Condition(ParameterOf(text[1..].Trim()), null, false);

        int equals = text.IndexOf('=');
        return equals < 0
            ? new Condition(ParameterOf(text), null, true)
            : new Condition(
                ParameterOf(text[..equals].Trim()), int.Parse(text[(equals + 1)..], CultureInfo.InvariantCulture), true);
    }

    private Node NodeOf(string name)
    {
        if (!nodes.TryGetValue(name, out Node? node))
            nodes[name] = node = new Node(name);

        return node;
    }

    private Parameter ParameterOf(string name)
    {
        if (!parameters.TryGetValue(name, out Parameter? parameter))
            parameters[name] = parameter = new Parameter();

        return parameter;
    }

    /// <summary>A state. It has no clip while only links speak of it.</summary>
    private sealed class Node(string name)
    {
        public string Name { get; } = name;

        public Clip? Clip { get; set; }
    }

    private sealed class Parameter
    {
        public int Value { get; set; }

        public bool IsTriggered { get; set; }

        public bool IsSet => Value != 0 || IsTriggered;
    }

    /// <summary>Without a parameter it waits for the end of the clip.</summary>
    private readonly record struct Condition(Parameter? Parameter, int? Number, bool IsWanted)
    {
        public bool Holds(bool isAtEnd)
        {
            if (Parameter is null)
                return isAtEnd;

            return Number is { } number ? Parameter.Value == number : Parameter.IsSet == IsWanted;
        }
    }

    private sealed record Transition(Node? From, Node To, Condition[] Conditions, float BlendTime)
    {
        public bool IsOpen(bool isAtEnd)
        {
            foreach (Condition condition in Conditions)
            {
                if (!condition.Holds(isAtEnd))
                    return false;
            }

            return true;
        }

        public void UseTriggers()
        {
            foreach (Condition condition in Conditions)
                condition.Parameter?.IsTriggered = false;
        }
    }
}
