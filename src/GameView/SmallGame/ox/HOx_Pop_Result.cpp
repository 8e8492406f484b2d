#include "GameView/SmallGame/ox/HOx_Pop_Result.h"

#include "GameView/SmallGame/ox/GameHOxHelper.h"

// An area's widgets are numbered from the oldest round to the newest.
void HOx_Pop_Result::fill() {
  constexpr int kWon = 2;
  for (int round = 0; round < GameHOxHelper::kRounds; ++round) {
    int code = GameHOxHelper::share()->GetResult(round);
    for (int area = GameHOxHelper::kAreas - 1; area >= 0; --area, code /= 10) {
      engine::Widget* mark = get(numbered("Img_Area{}_{}", area), round);
      mark->setVisible(code > 0);
      showPicture(mark, code % 10 == kWon ? "Icon_HOx_Pop_Result_Win.png" : "Icon_HOx_Pop_Result_Lose.png");
    }
  }
}
