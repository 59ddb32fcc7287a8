/*
 * Names the kinds of step that LogTransaction in IDatabaseLogger can be told about.
 */
namespace JUXFramework;

public enum LogTransactionType
{
    Open,
    Update,
    Insert,
    Delete,
    Drop,
}
