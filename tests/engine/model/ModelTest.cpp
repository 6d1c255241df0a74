#include "engine/model/Model.h"

#include "engine/model/Skeleton.h"
#include "engine/scene/SceneFixture.h"

class ModelTest : public SceneFixture
{
protected:
    ModelTest()
    {
        Write("settings/Materials.yaml", "steel: {is: '808080'}\nwood: {is: FF0000, surface: Wood}\nsnow: {}");
        Write("settings/Skeleton.yaml", "Body: {}\nRightHand: {on: Body}\nLeftHand: {on: Body}");
    }

    Asset<Model> Load(const std::string& name, std::string_view text) const
    {
        Write("models/" + name + ".yaml", text);
        return Resources::Load<Model>(name);
    }
};

TEST_F(ModelTest, PartsArePlacedRepeatedMirroredAndPaintedByThoseAroundThem)
{
    Write("models/Peg.yaml", "- {box: [0.2, 0.2, 0.2]}\n- {anchor: Tip, at: [0, 1, 0]}");
    const auto model = Load("Rack", R"(
- {model: Peg, paint: {steel: wood}, bone: RightHand, at: [1, 0, 0], repeat: [2, 0, 0, 3], mirror: true}
- {box: [2, 2, 2], seen: false}
- {fell: [100, 30, 100]})");

    ASSERT_EQ(model->Bodies.size(), 5u);
    const auto& last = model->Bodies[3];
    EXPECT_LT(distance(last.Shape.Box.Centre(), glm::vec3(-1, 0, 3)), 1e-5f);
    EXPECT_EQ(last.Bone, Skeleton::Shared().Find("LeftHand"));
    EXPECT_EQ(model->Materials[last.Material].Surface, MaterialSurface::Wood);
    EXPECT_TRUE(last.Shape.Contains({-1, 0, 3})) << "a mirrored solid is turned inside out";
    EXPECT_FALSE(last.IsTangible);
    EXPECT_TRUE(model->Bodies[4].IsTangible);
    EXPECT_EQ(glm::vec3(model->Anchors.at("Tip").Place[3]), glm::vec3(-1, 1, 3));
    ASSERT_EQ(model->Pieces.size(), 5u);
    EXPECT_EQ(model->Pieces[3].First, 3u * 12 * 3);
    EXPECT_EQ(model->Pieces[3].Count, 12u * 3);
}

TEST_F(ModelTest, WhatIsBrokenGivesOneErrorWithFileAndLine)
{
    const std::pair<std::string, std::string> CASES[] = {
        {"{box: [1, 1, 1], of: cheese}", "There is no material 'cheese'"},
        {"{box: [1, 1, 1], bone: Tail}", "There is no bone 'Tail'"},
        {"{box: [1, 1, 1], size: 2}", "There is no 'size' in ModelPart"},
        {"{model: Nothing}", "There is no model 'Nothing'"},
        {"{model: Broken4}", "The model 'Broken4' contains itself"},
        {"{box: [1, 0, 1]}", "This solid is flat"},
        {"{box: [1, 1, 1], scale: 0}", "This solid is flat"},
        {"{beam: [[0, 1, 0], [0, 1, 0]], width: 1}", "This solid is flat"},
        {"{box: [1, 1, 1], paint: {stel: snow}}", "There is no material 'stel'"},
        {"{box: [1, 1, 1], repeat: [inf, 1, 0, 0]}", "'inf' is no number"},
        {"{box: [1, 1, 1], repeat: [1e9, 1, 0, 0]}", "This is repeated too often"},
        {"{tube: [[1, 0], [1, 1]], sides: 2147483647}", "This has too many sides"},
        {"{anchor: Tip, at: [0, nan, 0]}", "'nan' is no number"},
        {"{at: [1, 2, 3]}", "This part has no shape"}};
    for (int i = 0; const auto& [part, error] : CASES)
    {
        const auto name = "Broken" + std::to_string(i++);
        EXPECT_FALSE(Load(name, "- {box: [1, 1, 1]}\n- " + part));
        const auto errors = TakeLog(LogType::Error);
        ASSERT_EQ(errors.size(), 1u) << part;
        EXPECT_TRUE(errors[0].ends_with(name + ".yaml:2: " + error)) << errors[0];
    }

    Write("skins/Odd.yaml", "wood: {is: 00FF00}\ncheese: {is: FFFF00}");
    EXPECT_FALSE(Resources::Load<Skin>("Odd"));
    EXPECT_TRUE(TakeLog(LogType::Error).at(0).ends_with("Odd.yaml:2: There is no material 'cheese'"));
    EXPECT_THROW(Model::Read(DataNode()), ParseError); // as of a map that names no parts
}
