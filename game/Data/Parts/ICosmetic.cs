/// <summary>Marks content that is there for its looks alone.</summary>
public interface ICosmetic;
