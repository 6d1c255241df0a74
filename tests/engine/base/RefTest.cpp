#include "engine/base/Ref.h"

#include "engine/base/Errors.h"

#include <gtest/gtest.h>
#include <optional>
#include <unordered_map>

struct Shape
{
    virtual ~Shape() = default;
    int Corners = 3;
};

struct Thing : Referable
{
    using Referable::EndLeases;
    using Referable::EndReferences;
};

struct ShapedThing : Thing, Shape
{
};

TEST(RefTest, ReadsAsEmptyOnceTheObjectIsGone)
{
    Ref<Thing> thing;
    EXPECT_FALSE(thing || thing.WasGiven());
    EXPECT_THROW(*thing, EmptyReference);
    std::optional<Thing> object(std::in_place);
    thing = &*object;
    const Ref<Thing> same = thing;
    EXPECT_TRUE(thing && thing == same && thing == &*object && thing != nullptr);

    object->EndReferences();
    EXPECT_TRUE(thing == nullptr && thing.WasGiven() && thing == same);
    EXPECT_THROW(thing->EndLeases(), EmptyReference);
    object.reset();
    object.emplace(); // most likely in the same place
    EXPECT_FALSE(thing);
    EXPECT_NE(thing, Ref<Thing>(&*object));
}

TEST(RefTest, ChangesClassAndServesAsKey)
{
    ShapedThing object;
    Thing plain;
    const Ref<Thing> thing = &object;
    const auto shape = thing.As<Shape>();
    EXPECT_EQ(shape->Corners, 3);
    EXPECT_EQ(shape, thing);
    EXPECT_FALSE(Ref<Thing>(&plain).As<Shape>());

    std::unordered_map<Ref<Thing>, int> counts{{thing, 1}, {&plain, 2}};
    object.EndReferences();
    EXPECT_FALSE(shape);
    EXPECT_EQ(counts.at(thing), 1);
}

TEST(RefTest, LeasesAlsoEndWithoutTheObject)
{
    Thing object;
    const Lease<Thing> before = &object;
    object.EndLeases();
    const Lease<Thing> after = &object;
    EXPECT_FALSE(before);
    EXPECT_THROW(before->DisplayName(), EmptyReference);
    EXPECT_TRUE(after.Get() == &object);
    object.EndReferences();
    EXPECT_FALSE(after);
}
