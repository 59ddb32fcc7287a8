/*
 * Tells how StoreZorv.Purchase ended; Success follows only after granting and confirming.
 */
namespace JUXFramework.Purchasing;

public enum PurchaseResult
{
    Success,
    Cancelled,
    NotAvailable,
}
