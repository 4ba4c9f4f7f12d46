namespace Morvane.Accounts;

/// <summary>What the desk does when it is asked by name. Each topic has a file of its own.</summary>
public sealed partial class AccountDesk
{
    private readonly Dictionary<string, Func<DeskVisitor, Account, string, string>> functions = [];

    /// <summary>
    /// Adds a function. It gets the account of whoever calls, and changes it as it likes: all is written down before the
    /// answer goes out, and nothing if it throws a <see cref="DeskException"/>.
    /// </summary>
    private void Add<TQuestion, TReply>(string name, Func<Account, TQuestion, TReply> function) =>
        Add<TQuestion, TReply>(name, (_, account, question) => function(account, question));

    /// <summary>Adds one that must also know on which line it is called.</summary>
    private void Add<TQuestion, TReply>(string name, Func<DeskVisitor, Account, TQuestion, TReply> function) =>
        functions.Add(name, (visitor, account, payload) => Json.Write(function(visitor, account, Json.Read<TQuestion>(payload))));

    private string Call(DeskVisitor visitor, Account account, FunctionCall call) => functions.TryGetValue(call.Function, out var function)
        ? function(visitor, account, call.Payload)
        : throw new DeskException("Nobody here does that.", 404);
}
