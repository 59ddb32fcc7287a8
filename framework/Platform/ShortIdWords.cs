/*
 * Supplies the vocabulary from which ZorvID.GenerateShortId builds a device's readable id: one
 * adjective, one color, one animal, then two digits. Words turns each text table into an array
 * once, when the class is first used, and ZorvID reads the arrays by index. An index is a hash of
 * the device id reduced by the array's length, so both a word's place and the length of its list
 * shape the result. Index 0 in all three lists with the number 5 gives "AbackAmberAardvark05".
 * Nothing here is stored with an id: it is worked out again in each run, so an edit shows up at
 * the next start.
 */
namespace JUXFramework;

// The order of the words decides every player's short id: never move, add or remove one. A word may be replaced by
// another in the same place.
internal static class ShortIdWords
{
    /// <summary>
    /// First part of the short id. GenerateShortId reverses the device id, skips four characters,
    /// hashes the rest and reduces that by this array's length, so the last four characters of the
    /// id have no say in the adjective. Replacing "aback" alters only ids whose index is 0, while
    /// one more word alters the divisor and with it nearly every id. The spelling's case doesn't
    /// matter: ProcessPhrase lowers the word and then raises its first letter, so "FALSE" comes out
    /// as "False". Some entries, such as "blue" and "magenta", are colors too, so an id may name
    /// two colors in a row.
    /// </summary>
    public static readonly string[] adjectives = Words(
        """
        aback abaft abandoned abashed agile balmy abiding abject ablaze able blazing aboard abortive abounding abrasive abrupt
        absent absorbed absorbing abstracted absurd abundant bold acceptable accessible accidental accurate acid acidic acoustic
        acrid actually adamant adaptable addicted adhesive adjoining adorable adventurous afraid aggressive agonizing agreeable
        ahead ajar bubbly alert alike alive alleged alluring aloof amazing ambiguous ambitious amuck amused amusing ancient angry
        animated annoyed annoying anxious apathetic aquatic aromatic arrogant ashamed aspiring assorted astonishing attractive
        auspicious automatic available average awake aware awesome awful axiomatic bad buoyant bashful cosmic beautiful befitting
        belligerent beneficial bent berserk best better bewildered big billowy bitter bizarre bloody blue blushing boiling cozy
        bored boring bouncy boundless brainy brash brave brawny breakable breezy brief bright broad broken brown bumpy burly
        bustling busy cagey calculating callous calm capable capricious careful careless caring cautious ceaseless certain
        changeable charming crackling cheerful chemical chief childlike chilly chivalrous chunky clammy classy clean clear clever
        cloistered cloudy closed clumsy cluttered coherent cold colorful colossal combative comfortable common complete complex
        concerned condemned confused conscious cooing cool cooperative coordinated courageous cowardly crabby craven crazy creepy
        crooked crowded cruel cuddly cultured cumbersome curious curly curved cut cynical daffy daily damaged damaging damp
        dangerous dapper dashing dazzling dead deadpan deafening dear debonair decisive decorous deep deeply defeated crafty defiant
        delicate delicious delightful crisp delirious daring depressed dreamy descriptive deserted detailed determined devilish
        didactic different difficult diligent direful whirling disastrous discreet disgusted epic disillusioned dispensable distinct
        disturbed divergent dizzy domineering doubtful drab draconian dramatic dreary drunk dry dull dusty dynamic fleet eager early
        earsplitting earthy woolly eatable economic educated efficacious efficient eight elastic elated elderly electric elegant
        elfin elite embarrassed eminent empty enchanted enchanting encouraging endurable energetic entertaining enthusiastic envious
        equable equal floating erratic ethereal evanescent evasive even excellent frosty exciting exclusive expensive exuberant
        exultant fabulous faded faint fair faithful fallacious FALSE familiar famous fanatical fancy fantastic far fascinated fast
        faulty fearful fearless gallant feigned festive few fierce genial fine finicky first five fixed flagrant flaky flashy flat
        flawless flimsy flippant flowery fluffy fluttering foamy foolish foregoing forgetful fortunate four frail fragile frantic
        free freezing frequent fresh fretful friendly frightened frightening full fumbling functional funny furry furtive future
        futuristic fuzzy gabby gainful gilded gaping garrulous gaudy general gentle giant giddy gifted gigantic glamorous gleaming
        glib glistening glorious glossy godly good goofy gorgeous graceful grandiose grateful gratis gray glad great greedy grieving
        groovy grotesque grouchy grubby gruesome grumpy guarded guiltless gullible gusty guttural habitual glowing hallowed halting
        handsome handsomely handy hanging hapless happy candid harmonious harsh hateful heady healthy heartbreaking heavenly heavy
        hellish helpful helpless hesitant golden high highfalutin hilarious hissing historical holistic hollow grand homely
        honorable winged hospitable hot huge feathery humdrum humorous hungry hurried hurt hushed husky hypnotic gritty icky icy
        hearty heroic ill humble illustrious imaginary immense imminent impartial imperfect impolite important imported impossible
        incandescent incompetent inconclusive industrious incredible inexpensive infamous innate innocent inquisitive insidious
        instinctive intelligent interesting internal invincible irate irritating itchy jaded jagged jazzy jealous jittery jovial
        jolly joyous judicious juicy jumbled jumpy juvenile kaput keen kind kindhearted kindly knotty knowing knowledgeable known
        labored lackadaisical lacking lucid lamentable languid large last late laughable lavish lunar lean learned left legal lethal
        level merry light like likeable limping literate little lively living lonely long longing minty lopsided loud musical lovely
        loving low neon lucky ludicrous lumpy lush luxuriant noble lyrical macabre patient maddening madly magenta magical
        magnificent majestic makeshift peppy malicious mammoth maniacal many marked massive married marvelous material materialistic
        mature mean measly meaty medical meek mellow melodic melted merciful mere messy mighty military milky polar miniature minor
        polished misty prime moaning modern moldy momentous motionless mountainous muddled mundane murky mushy mute mysterious naive
        punctual narrow quilted natural radiant roaming near neat nebulous necessary needless needy neighborly nervous new next nice
        nifty nimble nine noiseless noisy nonchalant nondescript nonstop normal nostalgic nosy noxious null numberless numerous
        nutritious nutty roaring obedient obeisant obnoxious rugged obsequious observant obsolete obtainable oceanic odorless
        offbeat old omniscient one onerous open opposite optimal orange ordinary organic ossified outgoing outrageous outstanding
        oval overconfident overjoyed overrated overt overwrought painful painstaking pale paltry panicky panoramic parallel parched
        parsimonious past pastoral pathetic peaceful penitent perfect periodic permissible perpetual petite phobic physical picayune
        pink piquant placid plain plant plastic plausible pleasant plucky pointless poised polite political dazed possessive
        possible powerful precious premium present pretty previous pricey prickly private probable productive profuse protective
        proud psychedelic rumbling public puffy pumped puny purple purring pushy puzzled puzzling quack quaint quarrelsome
        questionable quick quickest quiet quirky quixotic quizzical rabid sailing ragged rainy rambunctious rampant rapid rare raspy
        echoing ready real rebel receptive recondite red redundant reflective regular relieved remarkable reminiscent savvy resolute
        resonant responsible rhetorical rich right righteous rightful rigid ripe ritzy roasted robust romantic roomy shimmering
        rough round royal ruddy rude rural rustic ruthless sable sad safe salty same sassy satisfying savory scandalous scarce
        scared scary scattered scientific scintillating scrawny screeching second secret secretive sedate seemly selective selfish
        separate serious shaggy shaky shallow sharp shiny shivering shocking short shrill shut shy sick silent silky silly simple
        simplistic sincere six skillful skinny sleepy slim sleek slippery sloppy slow small smart smiling smoggy smooth sneaky
        snobbish snotty soft soggy solid somber sophisticated snappy sore sour sparkling special spectacular spicy spiky spiritual
        spiteful splendid spooky spotless spotted spotty spurious snug square squealing squeamish staking stale standing statuesque
        steadfast steady steep solar sticky stingy stormy strange striped strong stupendous speedy sturdy subdued subsequent
        substantial successful succinct sudden sulky super superb superficial supreme swanky sweet sweltering swift symptomatic
        synonymous spirited tacit tacky talented tall tame tan tangible tangy tasteful tasteless tasty tawdry tearful tedious teeny
        telling temporary ten tender tense tenuous terrible terrific tested testy thankful therapeutic thick thin thinkable third
        thirsty thoughtful thoughtless threatening three thundering tidy tight tiny tired tiresome toothsome torpid tough towering
        tranquil sporty tremendous tricky trite troubled truculent TRUE truthful two typical ubiquitous sprightly starry ultra
        unable unaccountable unadvised unarmed stellar unbiased uncovered understood sunny supple unequaled uneven unhealthy
        uninterested unique unkempt unknown tireless unruly toasty unsuitable untidy unused unusual unwieldy unwritten upbeat trusty
        upset uptight used useful twinkling utopian utter uttermost vacuous upright vague valuable various vast vengeful venomous
        verdant versed victorious vigorous violent violet voiceless volatile voracious valiant wacky waggish waiting wakeful
        wandering wanting warlike warm wary wasteful watery weak wealthy weary breathtaking whimsical whispering whole wholesale
        wicked wide wiggly wild willing windy wiry wise wistful witty woebegone wonderful wooden woozy workable worried velvety
        wrathful vibrant wrong wry vivid yielding young youthful yummy zany zealous zesty zippy zonked
        """
    );

    /// <summary>
    /// Third part of the short id, chosen by the hash of the whole device id in its normal
    /// direction. The list only looks alphabetical: "Donkey" stands at index 9, between "Armadillo"
    /// at 8 and "Beaver" at 10. Sorting it would put another animal at 9 and rename the devices
    /// that land there, along with those of the words in between. An animal whose name has two
    /// parts must be written as one word, like "Polarbear", because a space would make two entries
    /// of it. "Salmon" is also a color, which does no harm, since each list is indexed on its own.
    /// </summary>
    public static readonly string[] animals = Words(
        """
        Aardvark Albatross Alligator Alpaca Ant Anteater Antelope Axolotl Armadillo Donkey Beaver Badger Barracuda Bat Bear Bee
        Bison Boa Boar Buffalo Butterfly Camel Capybara Caribou Cassowary Cat Caterpillar Cattle Chamois Cheetah Chicken Chipmunk
        Chinchilla Chough Clam Cobra Cockatoo Cricket Cod Cormorant Cougar Coyote Crab Crane Crocodile Crow Curlew Deer Dinosaur Dog
        Dogfish Dolphin Dotterel Dove Dragonfly Duck Dugong Dunlin Eagle Echidna Eel Eland Elephant Elk Emu Falcon Ferret Finch Fish
        Flamingo Fly Fox Frog Gaur Gazelle Gerbil Giraffe Gnat Gnu Goat Goldfinch Goldfish Goose Gecko Goshawk Grasshopper Groundhog
        Grouse Guanaco Gull Hamster Hare Hawk Hedgehog Hen Heron Herring Hippopotamus Honeybadger Hornet Horse Husky Hummingbird
        Hyena Ibex Ibis Jackal Jaguar Jay Jellyfish Kangaroo Kingfisher Koala Kookabura Kouprey Kudu Lapwing Lark Lemur Leopard Lion
        Lizard Llama Lobster Locust Loris Lynx Lyrebird Macaw Magpie Mallard Malleefowl Manatee Mandrill Mantis Marmot Marten
        Meerkat Mink Mole Mongoose Moth Moose Mosquito Mouse Mule Narwhal Newt Nightingale Ocelot Octopus Okapi Opossum Orca Oribi
        Oryx Osprey Ostrich Otter Owl Ox Oyster Panther Parrot Partridge Peafowl Pelican Penguin Pheasant Pigeon Platypus Polarbear
        Polecat Pony Porcupine Porpoise Possum Potoroo Puffin Puma Quail Quelea Quetzal Rabbit Raccoon Rail Ram Rat Raven Reindeer
        Rhinoceros Rook Salamander Salmon Sandpiper Sardine Scorpion Seahorse Seal Shark Sheep Shrew Skunk Snail Snake Sparrow
        Spider Spoonbill Squid Squirrel Starling Stingray Stinkbug Stork Swan Tapir Tarsier Termite Tiger Toad Trout Turkey Turtle
        Viper Vulture Wallaby Walrus Wasp Weasel Whale Wildcat Wolf Wolverine Wombat Woodcock Woodpecker Worm Wren Yak Zebra
        """
    );

    /// <summary>
    /// Second part of the short id, chosen by the hash of the whole device id read backwards. The
    /// 41 entries make the effect of a change easy to follow: a hash of 45 leaves 4 when divided by
    /// 41, which is "Azure". With a 42nd color, even one added at the end, the same hash would
    /// leave 3 and give "Aquamarine". The last entries, "Black", "White" and "Yellow", are out of
    /// alphabetical order and have to stay so. The field is readonly but the elements of an array
    /// are not, so code that uses these lists must only read them.
    /// </summary>
    public static readonly string[] colors = Words(
        """
        Amber Amethyst Apricot Aquamarine Azure Beige Blue Bronze Brown Cerulean Copper Crimson Cyan Emerald Gold Green Indigo
        Lavendar Lime Magenta Maroon Navy Olive Orange Pink Purple Red Rose Ruby Salmon Sapphire Scarlet Silver Tan Teal Turquoise
        Violet Viridian Black White Yellow
        """
    );

    /// <summary>
    /// Splits a table at spaces and line ends, keeping the order of the words and any repeated
    /// ones, so the first word gets index 0. Lines may be wrapped anew freely, as a line end counts
    /// the same as a space. Splitting at '\r' as well gives the same arrays whether the source is
    /// saved with "\n" or "\r\n" line ends. Dropping empty entries is essential: "\r\n" leaves an
    /// empty string between its two characters, which would shift all later indices and make
    /// ProcessPhrase fail when it reads the first letter. Tabs don't separate words, so "red\tblue"
    /// would stay one entry.
    /// </summary>
    private static string[] Words(string table) =>
        table.Split([' ', '\n', '\r'], System.StringSplitOptions.RemoveEmptyEntries);
}
