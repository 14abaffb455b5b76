-- Fills objects of each type that scripts can hand over. The page "Scripts" of the gallery shows them.
defineBuiltInTypesObject {
    MyBool = true, MyInt = 12, MyFloat = 0.5, MyString = "A toll is a toll.", MyByte = 255, MyDecimal = 19.25,
    MyIntArray = {1, 2, 3},
    MyDictionaryListArray = {gates = {{1, 2}, {3}}, bridges = {{4, 5, 6}}},
}

defineEngineTypesObject {
    MyColor = {1, 0.5, 0.25}, MyColor32 = {255, 128, 64, 255}, MyRect = {10, 20, 300, 40},
    MyVector2 = {1, 2}, MyVector3 = {1, 2, 3}, MyVector4 = {1, 2, 3, 4},
    MyVector3Array = {{0, 1, 0}, {1, 0, 0}},
    MyColorList = {{1, 0, 0}, {0, 0, 1, 0.5}},
    MyRectDictionary = {door = {0, 0, 2, 4}},
}

defineEnemies {
    goose = {Health = 30, Flying = true, Attacks = {peck = {Power = 4, Cooldown = 0.5}, hiss = {Power = 0, Cooldown = 2}}},
    troll = {Health = 120, Flying = false},
}
