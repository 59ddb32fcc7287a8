namespace FOZ.Content.Models;

/// <summary>Numbers that are joined step by step into groups, each known by its lowest member.</summary>
internal readonly struct Groups
{
    private readonly int[] above;

    public Groups(int count)
    {
        above = new int[count];
        for (int i = 0; i < count; i++)
            above[i] = i;
    }

    public int Of(int member)
    {
        while (above[member] != member)
            member = above[member] = above[above[member]];
        return member;
    }

    public void Join(int a, int b)
    {
        a = Of(a);
        b = Of(b);
        if (a < b)
            above[b] = a;
        else
            above[a] = b;
    }
}
