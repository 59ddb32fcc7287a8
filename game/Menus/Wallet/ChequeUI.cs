/*
 * Holds the pieces that ChequeTemplate makes and Cheque writes to.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class ChequeUI : UI
{
    public RectPlacement host = null!;
    public RectPlacement cheque = null!;
    public UiText chequeValue = null!;
}
