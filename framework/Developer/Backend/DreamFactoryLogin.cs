using System;

namespace JUXFramework;

/// <summary>The backend's answer to a login, under the backend's names.</summary>
public class DreamFactoryLogin
{
    public string? session_token,
        id,
        name,
        first_name,
        last_name,
        email;
    public bool is_sys_admin;
    public DateTime last_login_date;
    public string? host;
}
