# The night on which the stars went out. The player is a spectator who picks up the key, and has no name yet. He hears the last line
# but one of the play, which the finale completes. Nobody says who cut it off, and in the morning nobody remembers.

story Prologue_0001_00_00_00_00  初日の夜
summary 満天の星の下、初日の舞台から、最後のせりふが消える。

@background 星空
@music 22
@fade_message
(screen): 百の夜をさかのぼる。/空がまだ、星で満員だったころ。
@scene 劇場
: あなたは客席にいた。/初日の幕切れまで、あと少し。
@enter アカネ left calm
@enter コハク right calm
コハク (calm): 「旅人さん。夜が明けたら、どこへ行くの」
アカネ (calm): 「どこへも。ここが、わたしの来たかった場所だから」
@stop_music
@sound 250
(screen L): じょきん。
@face コハク worried
アカネ (worried): ……あれ？つぎのせりふが、どこにもない。
@sound 143
@shake_bg
: そのとき、天窓の星が、ひとつ消えた。またひとつ。
@music 21
@leave コハク
@enter 影法師 right
アカネ (wow shout): 影が、灯りにとりついた！お客さん、逃げて！
@sound 112
: 足もとに、小さな金色の{鍵|かぎ}が転がってきた。
? 鍵をひろう -> key
? おそるおそる、手をのばす -> key
= key
@fade_in 0.6 white
: 指がふれたとたん、鍵はあなたの手の中で光った。
アカネ (wow): 支配人の鍵が、あなたを選んだ……？
アカネ (angry): お願い、わたしたちに合図をちょうだい！

story Prologue_0002_00_00_00_00  消えていく空
summary おばけを追いはらっても、星は消えつづける。

@scene 闇の劇場
@music 21
@enter アカネ left smile
@enter スミレ right
アカネ (smile): やった！あなた、ほんとうに初めて？
スミレ (worried): 拍手はあとで。空を見なよ。星が、もう数えるほどだ。
@enter ミドリ centre wow
@effect ミドリ あせ
ミドリ (wow shout): たいへん！映写室のフィルム、みんな最後が切られてる！
ミドリ: 無事なのは、これだけ。技が写ってるから、持っていって！
@sound 143
@shake_bg
アカネ (worried): 待って。何か、大きいのが降りてくる。

story Prologue_0003_00_00_00_01  終幕の竜
summary 切り取られた結末が、竜の姿になる。

@scene 闇の劇場
@music 23
@enter フィナーレ centre angry
@shake_bg
フィナーレ (angry as=？？？ shout L): 幕ヲ、下ロセ。
@leave all
@enter アオイ left angry
@enter アカネ right angry
アオイ (angry): 切られた結末が、寄り集まっている……！
アカネ (angry): 客席には行かせない。みんな、いくよ！

story Prologue_0003_00_00_99_00  真夜中のエトワール
summary 力つきた一座の前に、助けがあらわれる。

@show_bg off
@enter アカネ left dizzy
アカネ (dizzy): だめ……ぜんまいが、もう……。
先代支配人 (as=？？？): よく持ちこたえた。あとは引き受けよう。
@enter 先代支配人 right smile
アカネ (wow): 支配人！
先代支配人 (smile): 出番だ、アイネ。夜空でいちばんの踊りを。

story Prologue_0003_00_00_11_00  鍵のゆくえ
summary 竜は去り、支配人は鍵を受け取らない。

@show_bg off
@enter アイネ left calm
@enter 先代支配人 right
アイネ (calm): 散っただけよ。あれは、また集まるわ。
先代支配人 (calm): 鍵は持っていなさい。わたしの手では、もう光らないんだ。

story Prologue_0004_00_00_00_00  最後の星
summary ひとつだけ残った星を守りに行く。

@scene 星がひとつ
@music 23
@enter 先代支配人 right worried
@enter アカネ left worried
先代支配人 (worried): 残った星は、あとひとつ。この劇場で生まれた、最初の星だ。
アカネ (worried): あれも消えたら、どうなるの？
先代支配人 (sad): ピノの多くは眠り、みんな今夜を忘れるだろう。あの星まで消えたら、もう思い出せない。
先代支配人: わたしは、あの子を追う。星はきみたちに頼みたい。
@leave 先代支配人
@enter アイネ right calm
アイネ (calm): 新しい鍵の持ち主さん。あなたの合図で踊ってあげる。
アカネ (angry shout): 来たよ！星を食べる気だ！

story Prologue_0004_00_00_99_00  あなたの出番
summary 鍵が、あなたの声を待っている。

@show_bg off
@enter アカネ left worried
@enter アイネ right
アカネ (worried): 硬い……！わたしたちだけじゃ、届かない！
@sound 135
@fade_in 0.6 white
アイネ (wow): 鍵が光ってる。今夜の拍手を、ぜんぶ集めたのね。
アカネ (smile shout): あなたの出番だよ！

story Prologue_0005_00_00_00_00  おやすみの約束
summary 最後の星は、鍵の中にかくまわれた。

@scene 星がひとつ
@music 22
@wait 0.6
@background 空っぽの空
@effect_bg 流れ星 at=-127,156
: 竜は消えた。最後の星が、空をすべり落ちていく。
@sound 115
@fade_in 0.6 white
: 星は、あなたの鍵の中に、そっとかくれた。
@scene 闇の劇場
@enter アカネ centre calm
アカネ (calm): 空、まっくらになっちゃったね。でも、ひとつは守れた。
アカネ (sad): なんだか、眠いや。起きたら、あなたのことも忘れてるのかな。
? きっと起こしに来る -> promise
? 何度でも名乗るよ -> promise
= promise
アカネ (smile): うん。約束。そのときは、最後まで見ていってね。
@leave all
@fade_out_bg
(screen): そして、百の夜が過ぎた。
