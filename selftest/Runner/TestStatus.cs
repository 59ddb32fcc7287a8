/*
 * Names how a test ended; an unset value reads as Undetermined.
 */
namespace JUXFramework.Testing;

public enum TestStatus
{
    Undetermined = 0,
    Success = 1,
    AssertFail = 2,
    Error = 3,
    Exception = 4,
    Timeout = 5,
}
