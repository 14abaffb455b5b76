namespace Ostrevan.Client;

/// <summary>Shows something of an account, and shows it anew whenever the account changes. The server may tell of what the player has done
/// elsewhere only after they have come back.</summary>
public abstract class AccountListener : VyrnBehaviour
{
    Member? account;

    protected abstract void Show(Member member);

    protected void ShowFromNowOn(Member member)
    {
        StopListening();
        account = member;
        member.OnChangeSetAppliedEvent += HearOfAccount;
        Show(member);
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    void StopListening()
    {
        if (account != null) account.OnChangeSetAppliedEvent -= HearOfAccount;
    }

    void HearOfAccount(ChangeSet changeSet, object? sneakyObject)
    {
        if (this.Exists()) Show(account!);
    }
}
