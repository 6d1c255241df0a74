#include "engine/render/PictureLoader.h"

#include "engine/render/Texture.h"

#include <future>
#include <gtest/gtest.h>

TEST(PictureLoaderTest, ATextureGetsWhatWasDecodedAheadAndOneThatIsGoneNothing)
{
    const auto make = [] { return std::make_shared<const Texture>("/pictures/missing.png", glm::ivec2(1)); };
    const auto red = [] { return Picture{1, 1, {255, 0, 0, 255}}; };
    std::promise<void> done;
    const auto isDone = done.get_future();
    PictureLoader loader;

    const auto kept = make();
    const auto last = make();
    PictureLoader::Ask(make(), red);
    PictureLoader::Ask(kept, red);
    PictureLoader::Ask(last, [&] {
        done.set_value();
        return std::nullopt;
    });
    isDone.wait();

    loader.Deliver();
    EXPECT_FALSE(PictureLoader::Take(*kept)) << "is delivered";
    EXPECT_EQ(kept->Pixels().Pixels, red().Pixels);
    EXPECT_FALSE(PictureLoader::Take(*last));
}
