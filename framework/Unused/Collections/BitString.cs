namespace JUXFramework;

/// <summary>A code of variable length, such as a Huffman code.</summary>
public class BitString
{
    public int len; // in bits
    public int val; // the code, in the low bits
}
