namespace Morvane.Accounts;

/// <summary>What the desk does when it is asked by name. Each topic has a file of its own.</summary>
public sealed partial class AccountDesk
{
    private readonly Dictionary<string, Func<Account, string, string>> functions = [];

    /// <summary>
    /// Adds a function. It gets the account of whoever calls, and changes it as it likes: all is written down before the
    /// answer goes out, and nothing if it throws a <see cref="DeskException"/>.
    /// </summary>
    private void Add<TQuestion, TReply>(string name, Func<Account, TQuestion, TReply> function) =>
        functions.Add(name, (account, payload) => Json.Write(function(account, Json.Read<TQuestion>(payload))));

    private string Call(Account account, FunctionCall call) => functions.TryGetValue(call.Function, out var function)
        ? function(account, call.Payload)
        : throw new DeskException("Nobody here does that.", 404);
}
