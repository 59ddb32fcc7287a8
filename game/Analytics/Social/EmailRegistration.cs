/*
 * Records a sign-up; the method is fixed, as this serves email only.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class EmailRegistration : Analytic
{
    public EmailRegistration(string email)
        : base("sign_up")
    {
        Add("method", "email");
        Add("email", email);
    }
}
